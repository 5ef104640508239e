global using Brevatis.Framework;
global using Morvex.Engine;
global using Morvex.Lib;
global using Morvex.Realm;
global using static Morvex.Shorthand;
global using ViduvuVered;
global using Xunit;
