namespace Morvex.Lib;

/// The member names a row of T by its id, or is a list of such ids. 0 names none.
[AttributeUsage(AttributeTargets.Property)]
public class RefAttribute(Type row) : Attribute
{
    public Type Row => row;
}

public sealed class RefAttribute<T>() : RefAttribute(typeof(T));

/// The member is the key of a text; by itself of an interface text. An empty one names none.
[AttributeUsage(AttributeTargets.Property, AllowMultiple = true)]
public class TextKeyAttribute(Type table) : Attribute
{
    public TextKeyAttribute()
        : this(typeof(LanguageSource)) { }

    public Type Table => table;

    /// Surrounds the member's value, such as "LevelPurchase_Title_{0}".
    public string Format { get; init; } = "{0}";
}

public sealed class TextKeyAttribute<T>() : TextKeyAttribute(typeof(T))
    where T : TextSource;

/// Every row of this type needs a text of this key; {0} is its id.
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public class TextsAttribute(Type table, string key) : Attribute
{
    public Type Table => table;
    public string Key => key;
}

public sealed class TextsAttribute<T>(string key) : TextsAttribute(typeof(T), key)
    where T : TextSource;

/// Every row of this type is shown with this picture; {0} is its id.
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class PictureAttribute(string path) : Attribute
{
    public string Path => path;
}

/// The member is the path of something in the bundles. An empty one names none.
[AttributeUsage(AttributeTargets.Property)]
public sealed class AssetAttribute : Attribute;

/// The id of a row that has no SourceID.
[AttributeUsage(AttributeTargets.Property)]
public sealed class RowIDAttribute : Attribute;
