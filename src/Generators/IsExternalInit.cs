namespace System.Runtime.CompilerServices;

/// <summary>The older framework that generators are built for lacks it, and records need it.</summary>
internal static class IsExternalInit;
