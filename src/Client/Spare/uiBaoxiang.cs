namespace Morvex;

/// <summary>Shows a prize when an animation calls for it.</summary>
public sealed class uiBaoxiang : Component
{
    public SceneObject Obj;

    public void ShowAwardItem() => Obj.Active = true;
}
