namespace Morvex;

/// <summary>Greys buttons of the shop's menu that aren't unlocked yet.</summary>
public sealed class MenuSwitcher : Component
{
    public SceneObject[] TotalButtons = [];

    public static MenuSwitcher? GetInstance() => Host.Find<MenuSwitcher>().Live();

    protected override void OnEnable() => Host.Set(this);

    protected override void OnDisable()
    {
        if (Host.Find<MenuSwitcher>() == this)
            Host.Forget<MenuSwitcher>();
    }

    public void LockItem(int index) => Grey(index, true);

    public void UnLockItem(int index) => Grey(index, false);

    void Grey(int index, bool grey)
    {
        if (TotalButtons.Get(index)?.GetBelow<Image>(inactiveToo: true) is { } image)
            SystemUIHelper.SetGray(image, grey);
    }
}
