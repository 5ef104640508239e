using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.Serialization;
using System.Xml;

namespace Brevatis.Framework;

public static class TypeHelper
{
    /// <summary>Creates a delegate with the method's own signature, bound to owner if there is one.</summary>
    public static Delegate ToDelegate(MethodInfo? method, object? owner = null)
    {
        ArgumentNullException.ThrowIfNull(method);
        var signature = Expression.GetDelegateType([
            .. method.GetParameters().Select(parameter => parameter.ParameterType),
            method.ReturnType,
        ]);
        return method.CreateDelegate(signature, owner);
    }

    /// <summary>Serializes any object as .NET binary XML, for tools. Nothing that is sent or stored uses this format.</summary>
    public static byte[]? ObjectToByteArray(object? value)
    {
        if (value == null)
            return null;
        using var bytes = new MemoryStream();
        using (var writer = XmlDictionaryWriter.CreateBinaryWriter(bytes))
            new DataContractSerializer(value.GetType()).WriteObject(writer, value);
        return bytes.ToArray();
    }

    /// <summary>Finds a type by its full name, first in the program itself, then in all loaded libraries.</summary>
    public static Type? GetType(string fullName) =>
        Assembly.GetEntryAssembly()?.GetType(fullName)
        ?? AppDomain.CurrentDomain.GetAssemblies().Select(library => library.GetType(fullName)).FirstOrDefault(type => type != null);
}
