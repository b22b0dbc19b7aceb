// The rooms of the game that nearly every other one speaks to.
global using Game.Analytics;
global using Game.Audio;
global using Game.Cards;
global using Game.Fx;
global using Game.Story;
global using Game.Tutorial;
global using Game.Settings;
global using Game.UI;
global using Game.Menu;
global using Game.Review;
global using Game.Hotseat;
