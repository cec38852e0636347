using System.Diagnostics.CodeAnalysis;

namespace Engine;

public static class Existence
{
    /// <summary>
    /// False for null and for anything destroyed, whatever type the reference has. Equality stays plain identity,
    /// because an overloaded operator would not be used through interfaces and type parameters.
    /// </summary>
    public static bool Exists([NotNullWhen(true)] this object? reference) =>
        reference is EngineObject known ? !known.IsDestroyed : reference is not null;
}
