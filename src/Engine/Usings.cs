global using System.Numerics;
global using Brevatis.Framework;
