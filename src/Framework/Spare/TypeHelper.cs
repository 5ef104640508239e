using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.Serialization;
using System.Xml;

namespace Brevatis.Framework;

public static class TypeHelper
{
    /// Binds a method to a callable of its own signature; with an owner it is called on that owner.
    public static Delegate ToDelegate(MethodInfo? method, object? owner = null)
    {
        ArgumentNullException.ThrowIfNull(method);
        var signature = Expression.GetDelegateType([
            .. method.GetParameters().Select(parameter => parameter.ParameterType),
            method.ReturnType,
        ]);
        return method.CreateDelegate(signature, owner);
    }

    /// Any object in the runtime's own binary form, for tools; nothing that travels or is stored has it.
    public static byte[]? ObjectToByteArray(object? value)
    {
        if (value == null)
            return null;
        using var bytes = new MemoryStream();
        using (var writer = XmlDictionaryWriter.CreateBinaryWriter(bytes))
            new DataContractSerializer(value.GetType()).WriteObject(writer, value);
        return bytes.ToArray();
    }

    /// By its full name: one of the program's own types, else one of any loaded library.
    public static Type? GetType(string fullName) =>
        Assembly.GetEntryAssembly()?.GetType(fullName)
        ?? AppDomain.CurrentDomain.GetAssemblies().Select(library => library.GetType(fullName)).FirstOrDefault(type => type != null);
}
