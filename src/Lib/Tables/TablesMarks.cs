namespace Morvex.Lib;

/// <summary>The member is the id of a row of this type, or a list of such ids. 0 means none.</summary>
[AttributeUsage(AttributeTargets.Property)]
public class RefAttribute(Type row) : Attribute
{
    public Type Row => row;
}

public sealed class RefAttribute<T>() : RefAttribute(typeof(T));

/// <summary>The member is the key of a text, by default of an interface text. It may be empty.</summary>
[AttributeUsage(AttributeTargets.Property, AllowMultiple = true)]
public class TextKeyAttribute(Type table) : Attribute
{
    public TextKeyAttribute()
        : this(typeof(LanguageSource)) { }

    public Type Table => table;

    /// <summary>Builds the key from the member's value, for example "LevelPurchase_Title_{0}".</summary>
    public string Format { get; init; } = "{0}";
}

public sealed class TextKeyAttribute<T>() : TextKeyAttribute(typeof(T))
    where T : TextSource;

/// <summary>Every row of this type needs a text with this key; {0} is the row's id.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public class TextsAttribute(Type table, string key) : Attribute
{
    public Type Table => table;
    public string Key => key;
}

public sealed class TextsAttribute<T>(string key) : TextsAttribute(typeof(T), key)
    where T : TextSource;

/// <summary>Every row of this type has this picture; {0} is the row's id.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class PictureAttribute(string path) : Attribute
{
    public string Path => path;
}

/// <summary>The member is the path of a file in the bundles. It may be empty.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class AssetAttribute : Attribute;

/// <summary>Marks the id in rows that have no SourceID.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class RowIDAttribute : Attribute;
