namespace Morvex;

/// <summary>A resource's picture: sweeping over it with the button held empties the shop's bins of that resource.</summary>
public sealed class ResourceIconTouch : Component, IPointerEnter, IPointerExit
{
    /// <summary>The resource, as the number of its <see cref="ResourceType"/>.</summary>
    public int index;

    /// <summary>The element that is swept over, if it isn't this one.</summary>
    public SceneObject? sliceitem;

    [NotCopied]
    public int step;

    [NotCopied]
    public DateTime lasttime;

    Relay? relay;

    /// <summary>Forwards the pointer events of the other element.</summary>
    sealed class Relay : Component, IPointerEnter, IPointerExit
    {
        public ResourceIconTouch? To;

        public void OnPointerEnter(PointerEvent? e) => To.Live()?.Enter(e);

        public void OnPointerExit(PointerEvent? e) => To.Live()?.Leave();
    }

    protected override void OnEnable()
    {
        if (sliceitem.Live() is not { } other || other == Object)
            return;
        relay = other.Add<Relay>();
        relay.To = this;
    }

    protected override void OnDisable()
    {
        relay?.Remove();
        relay = null;
        step = 0;
    }

    public void OnPointerEnter(PointerEvent? e)
    {
        if (relay == null)
            Enter(e);
    }

    public void OnPointerExit(PointerEvent? e)
    {
        if (relay == null)
            Leave();
    }

    /// <summary>Starts the sweep, unless the mouse passes without its button held.</summary>
    void Enter(PointerEvent? e)
    {
        if (Running && e is not { ButtonDown: false })
            step = 1;
    }

    void Leave()
    {
        if (step != 1)
            return;
        step = 0;
        if (SystemClock.UtcNow - lasttime <= TimeSpan.FromSeconds(1))
            return;
        lasttime = SystemClock.UtcNow;
        WindowShopMain.GetInstance()?.ReapResourceBin((ResourceType)index);
    }
}
