global using Brevatis.Framework;
global using ProtoBuf;
