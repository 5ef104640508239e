using System.Reflection;

namespace Brevatis.Framework;

/// How samples, stations and the like are found by themselves.
public static class MarkedMethods
{
    const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// The static methods that bear the mark, once for each such mark, in the assembly that declares it.
    public static IEnumerable<(MethodInfo Method, TMark Mark)> With<TMark>()
        where TMark : Attribute =>
        from type in typeof(TMark).Assembly.GetTypes()
        from method in type.GetMethods(Static)
        from mark in method.GetCustomAttributes<TMark>()
        select (method, mark);
}
