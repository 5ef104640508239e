using System.Collections;

namespace Morvex;

/// A scene is a template. The first ones lie beside the program, so that no large bundle has to be opened for them,
/// all others in a bundle, which stays loaded for as long as the scene does.
public static class GameScenes
{
    public static string PathOf(string name) => $"Assets/Scenes/{name}.prefab";

    /// Adds it to the others. None is handed over when it cannot be loaded.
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

    /// What a scene's template holds stands directly in the scene, where paths such as "UIManager/Canvas" find it.
    public static void Fill(SceneObject scene, Template template)
    {
        var made = template.Make(scene, active: false);
        foreach (var thing in made.Children.ToArray())
            thing.SetParent(scene);
        made.DestroyNow();
    }
}
