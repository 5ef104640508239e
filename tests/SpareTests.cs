using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Morvex.Tests;

/// The folders called Spare hold what stands ready and is called by nothing.
public sealed class SpareTests : IDisposable
{
    readonly Dictionary<Assembly, MetadataReaderProvider> game = new[]
    {
        typeof(Host).Assembly,
        typeof(Tables).Assembly,
        typeof(Gamer).Assembly,
        typeof(Morvex.Realm.GameServer).Assembly,
    }.ToDictionary(
        part => part,
        part => MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(Path.ChangeExtension(part.Location, ".pdb")))
    );

    public void Dispose()
    {
        foreach (var symbols in game.Values)
            symbols.Dispose();
    }

    [Fact]
    public void WhatIsUsedStandsWithItsFeature()
    {
        var used = game
            .Keys.SelectMany(part => Calls.In(part, by: caller => IsSpare(caller) == false))
            .Where(called => IsSpare(called) == true);
        Assert.Equal([], used.Select(called => $"{called.DeclaringType!.Name}.{called.Name}"));
    }

    /// None for what the compiler wrote.
    bool? IsSpare(MethodBase method)
    {
        if (method.DeclaringType is not { IsArray: false } type || !game.TryGetValue(type.Assembly, out var symbols))
            return null;
        var reader = symbols.GetMetadataReader();
        var source = reader
            .GetMethodDebugInformation(MetadataTokens.MethodDebugInformationHandle(method.MetadataToken & 0xFFFFFF))
            .Document;
        string path = source.IsNil ? "" : reader.GetString(reader.GetDocument(source).Name);
        return path == "" || path.EndsWith(".g.cs") ? null : Path.GetFileName(Path.GetDirectoryName(path)) == "Spare";
    }
}
