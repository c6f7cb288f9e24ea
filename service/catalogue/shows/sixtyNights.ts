import { art, episodes, type Show } from "../authoring";

/** One season with an entry for each night. */
export const sixtyNights: Show = {
  id: "2002",
  title: "Sixty Nights Below",
  year: 2025,
  rating: "PG",
  minutes: 12,
  stars: 8.4,
  genres: "documentary, adventure",
  tagline: "The sun sets on Tuesday. It rises in August.",
  short: "Four scientists, one hut and the longest night on the map, told in sixty short diary entries.",
  more: "No narrator, no music, no biscuits after night thirty-one. They came to measure ice. They ended up measuring each other.",
  cast: "Dr Ingrid Sol as Herself; Tomas Reed as the Cook; Dr Amara Bello as Herself; Piotr Lind as the Mechanic",
  director: "Kofi Lindqvist",
  offers: "plus free",
  added: 8,
  badge: "Complete",
  art: art("aurora", "tent", "moonlit", "thin", { scale: 0.7 }),
  stills: ["tent", "lantern", "walker", "house", "telescope", "cup", "mast", "book"],
  places: ["aurora", "snow", "night", "peaks"],
  seasons: [
    {
      year: 2025,
      short: "Sixty entries. One night.",
      episodes: episodes(`
        Last Light: They stand outside until it's gone, and then for a little longer.
        The List of Rules: Number one is the door. Numbers two to nine are also the door.
        Four Mugs: Tomas paints a name on each. Piotr's is spelt wrong. He keeps it.
        The Wind Arrives: It doesn't stop to introduce itself.
        Ice Core, First Metre: Amara drills down to the year in which she was born.
        Laundry: It freezes on the line, and the trousers stand up by themselves.
        The Radio Says Hello: Forty seconds with home. Everybody talks about the weather.
        A Walk to the Flag: Two hundred steps there. Two hundred and six back.
        Soup, Again: There's a vote. Soup wins.
        The First Quarrel: It's about a spoon. It isn't about a spoon.
        Green: The sky puts on a show, and nobody finds the camera.
        Ingrid's Birthday: Eleven candles, because that's all there are.
        Something in the Generator: It coughs at three. So does Piotr.
        The Ice Talks: Press your ear to it. No, without the hat.
        Mail: There isn't any. They write some.
        Chess: Night sixteen of a game that began on night two.
        A Line on the Floor: Tomas draws it in chalk. The kitchen is his.
        Ice Core, Tenth Metre: There's ash in it. Somebody's summer burnt.
        Lost Glove: Everything stops until it's found. It's on his hand.
        Twenty: A third of the way. Nobody says it out loud.
        The Dream Book: They agree to write them down. By breakfast they regret it.
        Haircuts: There's one pair of scissors, and one brave man.
        White: The rope, the door, the other end of the rope.
        Amara Sings: She didn't know that the microphone was on.
        The Good Cheese: It was hidden. It was found. It was delicious.
        A Visitor: A single bird, a thousand miles from anywhere, looks in.
        Ice Core, Twentieth Metre: Before writing. Before bread.
        The Clock Stops: They spend a day arguing about whether it is one.
        Ingrid Doesn't Get Up: They bring her tea, and sit there, and don't talk.
        Halfway: A party, a paper hat, a very long look at the calendar.
        The Last Biscuit: Four people. One biscuit. A ruler.
        Repairs: Piotr mends the heater with a fork and some bad language.
        Stars, Counted: They get to nine hundred and forty before the cold wins.
        The Wall: Amara hangs up pictures of green things.
        Radio Silence: Six hours. Then eleven. Then a voice, asking about socks.
        The Second Quarrel: It's about the first quarrel.
        A New Game: One of them describes a street. The others walk down it.
        Ice Core, Thirtieth Metre: A bubble of air from a morning that nobody saw.
        Tomas Burns the Soup: It's the best thing that has happened all week.
        Forty: There's a tally on the door. Somebody has added a flower.
        The Storm: All entries for tonight are sound only.
        After the Storm: The hut is still here. The toilet isn't.
        Digging: They find the shed, a boot and a sense of humour.
        What Piotr Built: It has wheels, a sail and no purpose at all.
        The Letter: Ingrid reads out what she wrote on night fifteen.
        Full Moon: They turn off every lamp and can still read.
        The Third Quarrel: Nobody can remember. They shake hands anyway.
        Ice Core, Last Metre: Stone.
        A Shave: It's a shock to everyone, most of all to the beard.
        Fifty: Tomas plans a menu for the day they get home. It takes all day.
        The Noise: It turns out to be quiet.
        Chess, Concluded: A draw, after fifty nights. Nobody sleeps.
        A Line of Grey: It might be cloud. Nobody dares to say what else.
        Packing: Four bags, two tonnes of ice, one chalk line.
        The Wager: When exactly? There's a mug of sugar on it.
        Amara Stays Up: She wants to be first. She falls asleep at nine.
        Pink: For eleven minutes, over there. They cheer at a horizon.
        The Door, Open: It's against the rules. It's wide open.
        The Plane Is Coming: They've just got the place how they like it.
        Sunrise: Four mugs on a step. Nobody says a word.
      `),
    },
  ],
};
