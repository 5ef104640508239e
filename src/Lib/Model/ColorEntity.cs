namespace Morvex.Lib;

/// <summary>One colour variant of an avatar part: the bundle path that holds it.</summary>
public class ColorEntity : ISourceEntity
{
    public string BundlePathName { get; set; } = "";

    public string Serialize() => BundlePathName + "$";

    public void Deserialize(string data) => BundlePathName = new EntityText(data).Text(0);
}
