global using Brevatis.Framework;
global using Morvex.Lib;
global using ProtoBuf;
