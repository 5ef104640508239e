global using Brevatis.Framework;
global using Morvex;
global using Morvex.Engine;
global using Morvex.Lib;
global using ViduvuVered;
global using static Morvex.Shorthand;
