namespace Morvex;

/// Shows a prize when a motion asks for it.
public sealed class uiBaoxiang : Component
{
    public SceneObject Obj;

    public void ShowAwardItem() => Obj.Active = true;
}
