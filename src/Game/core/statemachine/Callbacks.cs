/// <summary>
/// Shapes of callbacks; StateManager keeps lists of the one without parameters.
/// </summary>
public delegate void CALLBACK();

public delegate void CALLBACK<in T>(T value);

public delegate void CALLBACK<in T1, in T2>(T1 first, T2 second);

public delegate TResult RETURNCALLBACK<in T, out TResult>(T value);
