/*
 * Offers list conversions for records in text form, and method handles through which code that
 * knows a type only at run time can call the generic methods. The grid conversion closes such a
 * handle with MakeGenericMethod and then invokes it.
 */
using System.Reflection;

namespace Brevatis.Framework;

// More helpers, mainly for lists of records in text form. The game doesn't use them yet.
public static partial class SerializationHelper
{
    public static readonly MethodInfo SerializeEntityMethod = Generic(nameof(SerializeEntityToList));

    public static readonly MethodInfo DeserializeEntityMethod = Generic(nameof(DeserializeEntityList));

    public static readonly MethodInfo SerializeBytesMethod = Generic(nameof(Serialize));

    /// <summary>
    /// Selected by parameter type, so other overloads of Deserialize don't make the lookup
    /// ambiguous.
    /// </summary>
    public static readonly MethodInfo DeserializeBytesMethod = typeof(SerializationHelper).GetMethod(
        nameof(Deserialize),
        [typeof(byte[])]
    )!;

    /// <summary>
    /// Finds public methods by name alone. A second public overload would make this throw while the
    /// class is being initialized, and a method made private would yield null.
    /// </summary>
    static MethodInfo Generic(string name) => typeof(SerializationHelper).GetMethod(name)!;

    /// <summary>
    /// Throws if the key is already present.
    /// </summary>
    public static void AddItem<T>(Dictionary<string, byte[]> items, string key, T value) => items.Add(key, Serialize(value));

    public static List<string> SerializeEntityToList<T>(List<T> entities)
        where T : ISourceEntity => entities.ConvertAll(entity => entity.Serialize());

    public static string SerializeEntity<T>(List<T> entities, string separator)
        where T : ISourceEntity => string.Join(separator, SerializeEntityToList(entities));

    public static List<T> DeserializeEntityList<T>(List<string> texts)
        where T : ISourceEntity, new() =>
        texts.ConvertAll(text =>
        {
            var entity = new T();
            entity.Deserialize(text);
            return entity;
        });

    /// <summary>
    /// Split would turn empty text into one empty item, and so into one record, hence the check.
    /// The separator must not occur within a record's own text.
    /// </summary>
    public static List<T> DeserializeEntity<T>(string? text, string separator)
        where T : ISourceEntity, new() => string.IsNullOrEmpty(text) ? [] : DeserializeEntityList<T>([.. text.Split(separator)]);
}
