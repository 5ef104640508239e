using System.Reflection;

namespace Morvex.Tests;

/// <summary>Finds the methods that compiled code calls, or passes on as delegates.</summary>
static class Calls
{
    const BindingFlags All =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Returns every method called in the assembly, or only by the callers that `by` accepts.</summary>
    public static IEnumerable<MethodBase> In(Assembly assembly, Func<MethodBase, bool>? by = null)
    {
        var known = new HashSet<int>();
        foreach (var type in assembly.GetTypes())
        foreach (var caller in type.GetMembers(All).OfType<MethodBase>().Where(by ?? (_ => true)))
        {
            var code = caller.GetMethodBody()?.GetILAsByteArray() ?? [];
            for (int i = 0; i + 5 <= code.Length; i++)
                if (
                    (
                        code[i] is 0x28 or 0x6F or 0x73 // call, callvirt, newobj
                        || i > 0 && code[i - 1] == 0xFE && code[i] is 0x06 or 0x07 // ldftn, ldvirtftn
                    )
                    && BitConverter.ToInt32(code, i + 1) is var token
                    && !known.Contains(token)
                    && Called(caller, token) is { } called
                )
                {
                    known.Add(token);
                    yield return called;
                }
        }
    }

    static MethodBase? Called(MethodBase caller, int token)
    {
        if (token >> 24 is not (0x06 or 0x0A or 0x2B)) // MethodDef, MemberRef, MethodSpec
            return null;
        try
        {
            return caller.Module.ResolveMethod(
                token,
                caller.DeclaringType!.GetGenericArguments(),
                caller.IsGenericMethod ? caller.GetGenericArguments() : null
            );
        }
        catch (ArgumentException) // bytes that only look like a call
        {
            return null;
        }
    }
}
