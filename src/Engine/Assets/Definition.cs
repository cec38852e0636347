namespace Engine;

/// <summary>An authored document. One address gives one object, so definitions are compared by identity.</summary>
public class Definition : EngineObject
{
    public string Address { get; internal set; } = "";

    /// <summary>One that code makes, with the constructor's values.</summary>
    public static T Make<T>(string name) where T : Definition, new() => new() { Name = name, Address = name };
}
