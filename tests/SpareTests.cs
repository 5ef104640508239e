using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Morvex.Tests;

/// <summary>Folders named Spare hold code that nothing calls yet. Code that is called belongs in the folder of its feature.</summary>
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

    /// <summary>True if the method is in a Spare folder; null if it's generated or not the game's own.</summary>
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
