/*
 * Add puts objects in a queue, and the Watch routine merges them after the end of a frame. Each
 * suitable surface goes to a MergedShader with the same render queue and blending, which swaps the
 * view's material and mesh; Resume swaps them back and drops an atlas that has no textures left. A
 * view's atlas is found by its material, so that material must stay in place while the view is
 * merged.
 */
using System.Collections;

namespace ViduvuVered;

/// <summary>
/// Merges the textures of surfaces that are drawn alike into an atlas, so that they can share a material. Handles one object per frame.
/// Models have no textures and gain nothing from this.
/// </summary>
public sealed class MergeMaterial : Component
{
    const string _genMatNamePrefix = "mergedMat_";

    public int _maxTextureSize = 2048;

    readonly List<MergedShader> _mergedShaders = [];
    readonly HashSet<SceneObject> _waitingMergeObjs = [];
    int _genMatCount;

    public static MergeMaterial? Instance => Host.Find<MergeMaterial>().Live();

    public bool IsMerging { get; private set; }

    protected override void OnCreate() => Host.Set(this);

    protected override void OnEnable() => Run(Watch());

    protected override void OnDisable()
    {
        StopRoutines();
        // Stopping the routines can cut MergeWaiting off before it clears the flag.
        IsMerging = false;
    }

    public void Add(SceneObject gameObject) => _waitingMergeObjs.Add(gameObject);

    public void Remove(SceneObject gameObject)
    {
        _waitingMergeObjs.Remove(gameObject);
        Resume(gameObject);
    }

    /// <summary>Gives the surfaces of the object their original materials and meshes back.</summary>
    public void Resume(SceneObject gb)
    {
        foreach (var view in Mergeable(gb))
            if (AtlasOf(view) is { } atlas && atlas.Restore(view, World.Renderer) && atlas.MergedTextures.Count == 0)
                _mergedShaders.Remove(atlas);
    }

    IEnumerator Watch()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            if (_waitingMergeObjs.Count > 0)
                yield return MergeWaiting();
            else
                yield return null;
        }
    }

    IEnumerator MergeWaiting()
    {
        IsMerging = true;
        // Works on a copy, because Add and Remove can change the set while this routine waits
        // between objects. Objects added meanwhile are handled in the next pass.
        SceneObject[] pass = [.. _waitingMergeObjs];
        _waitingMergeObjs.Clear();
        foreach (var thing in pass.Where(thing => !thing.Gone))
        {
            // Views already on an atlas are skipped, or their mesh would be counted twice and
            // never be released.
            foreach (var view in Mergeable(thing))
                if (AtlasOf(view)?.Find(view.Surface!) == null)
                    RoomFor(view).Merge(view, _maxTextureSize, World.Renderer);
            yield return null;
        }
        IsMerging = false;
    }

    static List<SurfaceView> Mergeable(SceneObject thing) =>
        thing.GetAllBelow<SurfaceView>().FindAll(view => view is { Materials: [{ Texture: not null }], Surface: not null });

    MergedShader? AtlasOf(SurfaceView view) => _mergedShaders.Find(atlas => atlas.MergedMat == view.Material);

    MergedShader RoomFor(SurfaceView view)
    {
        var material = view.Material!;
        var shader = (material.Queue, view.Additive);
        // Compares areas only: at side 2048 a 1024 x 1024 texture needs an atlas with less than
        // 3145728 pixels in use. The rows may still not fit, and then Merge leaves the view
        // unchanged.
        int room = _maxTextureSize * _maxTextureSize - MergedShader.Area(material.Texture!);
        if (_mergedShaders.Find(atlas => atlas.Shader == shader && atlas.TotalTexSize < room) is { } found)
            return found;
        _mergedShaders.Add(new(shader, material.Copy(_genMatNamePrefix + _genMatCount++)));
        return _mergedShaders[^1];
    }
}
