namespace Morvex;

/// A resource's picture: sweeping over it with the button held empties the shop's bins of that resource.
public sealed class ResourceIconTouch : Component, IPointerEnter, IPointerExit
{
    /// The resource.
    public int index;

    /// What is swept over, where that is another element.
    public SceneObject? sliceitem;

    [NotCopied]
    public int step;

    [NotCopied]
    public DateTime lasttime;

    Relay? relay;

    /// Hands on what happens on the other element.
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

    /// A mouse that merely passes by takes nothing.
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
