namespace Morvex;

/// <summary>A Java class or object. Members have their Java names.</summary>
public interface IJavaObject
{
    /// <summary>Returns the method's result: a text, a number, another object or null.</summary>
    object? Call(string method, params object[] arguments);

    object? Get(string field);
}

/// <summary>Access to Android, which only Android builds register in the host.</summary>
public interface IAndroid
{
    IJavaObject CurrentActivity { get; }

    IJavaObject Class(string name);
}
