using System.Linq.Expressions;
using System.Reflection;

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
}
