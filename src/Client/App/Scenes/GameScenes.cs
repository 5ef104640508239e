using System.Collections;

namespace Morvex;

/// <summary>
/// Loads scenes, which are templates. The first ones are files next to the program, so that no large bundle has to be opened for them. The
/// others are in bundles, which stay loaded as long as the scene exists.
/// </summary>
public static class GameScenes
{
    public static string PathOf(string name) => $"Assets/Scenes/{name}.prefab";

    /// <summary>Loads a scene alongside the others; passes null to `done` on failure.</summary>
    public static IEnumerator Load(World world, string name, Action<SceneObject?> done)
    {
        string path = PathOf(name),
            own = name + ".xml";
        Template? template = null;
        if (GameResources.Has(own))
            template = Template.Parse(own, GameResources.ReadText(own)!, _ => null);
        else if (AssetBundleMgr.Instance is { } assets && assets.Knows(path))
        {
            bool over = false;
            assets.LoadAsset<Template>(path, loaded => (template, over) = (loaded, true));
            yield return Wait.Until(() => over);
        }
        if (template == null)
        {
            Log.Error($"The scene {name} could not be loaded.");
            done(null);
            yield break;
        }
        var scene = world.AddScene(name);
        if (!GameResources.Has(own))
            AssetSupervisorHelper.AddAssetSupervisor(scene, path);
        Fill(scene, template);
        done(scene);
    }

    /// <summary>Puts the template's children directly into the scene, where paths such as "UIManager/Canvas" find them.</summary>
    public static void Fill(SceneObject scene, Template template)
    {
        var made = template.Make(scene, active: false);
        foreach (var thing in made.Children.ToArray())
            thing.SetParent(scene);
        made.DestroyNow();
    }
}
