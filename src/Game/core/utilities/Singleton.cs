namespace Brevant;

/// <summary>One object of a class for the whole process, made when somebody first asks.</summary>
public abstract class Singleton<T> where T : class, new()
{
    protected Singleton() { }

    public static T Instance => Nested.instance;

    private static class Nested
    {
        internal static readonly T instance = new();
    }
}
