global using Brevatis.Framework;
global using Morvex.Engine;
global using Morvex.Lib;
global using ViduvuVered;
