namespace Morvex;

/// Lets a template say which material a part of it stands for.
public sealed class ResLackInfo : Component
{
    /// Else it is a special resource.
    public bool NormalResource { get; set; }
    public int ID { get; set; }
}
