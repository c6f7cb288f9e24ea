import "phone";
