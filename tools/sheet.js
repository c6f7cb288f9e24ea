// Tests in the page wear the app's style sheet.
import "../www/index.css";
