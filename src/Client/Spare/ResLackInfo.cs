namespace Morvex;

/// <summary>Names the material that a part of a template stands for.</summary>
public sealed class ResLackInfo : Component
{
    /// <summary>True for a normal resource, false for a special one.</summary>
    public bool NormalResource { get; set; }
    public int ID { get; set; }
}
