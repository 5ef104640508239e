namespace Morvex;

/// <summary>The soup pot, which grows with the inn.</summary>
public sealed class InnPot : Component
{
    /// <summary>Size of the pot in the smallest inn and in the largest.</summary>
    public float Smallest = 0.8f,
        Largest = 1.35f;

    int level = -1;

    protected override void OnUpdate(float seconds)
    {
        if (Gamer.Maybe?.BriefData.InnLevel is not { } now || now == level)
            return;
        float size = float.Lerp(Smallest, Largest, now / Math.Max(1f, GlobalVar.Inn_LevelMax));
        if (level < 0)
            Transform.LocalScale = new Vector3(size);
        else
            Transform.ScaleTo(size, 1).Ease(Ease.OutBack);
        level = now;
    }
}

/// <summary>A figure of the scenery that repeats one of its movements for ever.</summary>
public sealed class Pastime : Component
{
    public string Clip = "";

    protected override void OnEnable() => Object.Get<Animator>()?.SetBool(Clip, true);
}

/// <summary>Two pictures of a hen, shown in turn.</summary>
public sealed class PoseChicken : Component
{
    public Sprite chicken1,
        chicken2;

    long tickcount;

    protected override void OnEnable() =>
        Repeat(() => Object.Get<Image>()!.Sprite = tickcount++ % 2 == 0 ? chicken2 : chicken1, 0, GlobalVar.DefaultAnimTime);
}

/// <summary>The inn's house in the street in front of the shop. A tap leads into the inn.</summary>
public sealed class EnterInnTrigger : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent? e)
    {
        if (e is not { Dragging: true } && Me.BriefData.HasUnlockFeature(Feature.UnlockInn))
            SystemUIHelper.OpenInn(fromtown: false);
    }
}
