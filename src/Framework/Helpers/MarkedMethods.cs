using System.Reflection;

namespace Brevatis.Framework;

/// <summary>Finds samples, tour stops and the like by their attributes, so that nobody has to list them.</summary>
public static class MarkedMethods
{
    const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Returns the static methods with this attribute, in the assembly that declares it. A method is listed once per attribute.</summary>
    public static IEnumerable<(MethodInfo Method, TMark Mark)> With<TMark>()
        where TMark : Attribute =>
        from type in typeof(TMark).Assembly.GetTypes()
        from method in type.GetMethods(Static)
        from mark in method.GetCustomAttributes<TMark>()
        select (method, mark);
}
