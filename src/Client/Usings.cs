global using System.Numerics;
global using Brevatis.Framework;
global using Morvex;
global using Morvex.Engine;
global using Morvex.Lib;
global using static Morvex.Shorthand;
global using ViduvuVered;
