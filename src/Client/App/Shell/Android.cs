namespace Morvex;

/// A class or an object of the Java side. Members are named as they are there.
public interface IJavaObject
{
    /// What the method gives back: a text, a number, another object, or none.
    object? Call(string method, params object[] arguments);

    object? Get(string field);
}

/// What an Android build puts into the host. No other platform has it.
public interface IAndroid
{
    IJavaObject CurrentActivity { get; }

    IJavaObject Class(string name);
}
