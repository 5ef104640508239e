using System.Collections;
using ProtoBuf;

namespace Brevatis.Framework;

// Creates readers and writers of records ahead of time. Otherwise the first record of each type would take far longer than all later ones.
public static partial class SerializationHelper
{
    /// <summary>Creates the codecs of T and everything it can contain on a background thread, before the first real use.</summary>
    public static void Rehearse<T>() => Task.Run(static () => DeepClone((T)Specimen(typeof(T), [])!));

    /// <summary>Creates an object with all members and collections filled. Types in within are already being filled and aren't filled again.</summary>
    static object? Specimen(Type type, Type[] within)
    {
        if (type == typeof(string))
            return "";
        if (type.IsArray)
            return Array.CreateInstance(type.GetElementType()!, 0);
        if (type.IsAbstract || !type.IsValueType && type.GetConstructor([]) == null)
            return null;
        object? made = Activator.CreateInstance(type);
        if (within.Contains(type))
            return made;
        object?[] items = [.. type.GenericTypeArguments.Select(item => Specimen(item, within))];
        if (made is IList list && items is [{ } item])
            list.Add(item);
        else if (made is IDictionary map && items is [{ } key, { } value])
            map[key] = value;
        foreach (var member in type.GetProperties())
            if (member.CanWrite && member.IsDefined(typeof(ProtoMemberAttribute), inherit: true))
                member.SetValue(made, Specimen(member.PropertyType, [.. within, type]));
        return made;
    }
}
