namespace Engine;

/// <summary>One rule for everything authored. The content check finds it by its class.</summary>
public interface IContentCheck
{
    /// <summary>Looks at a definition, a template or a scene's topmost object and says what is wrong with it, if anything.</summary>
    IEnumerable<string> Check(EngineObject asset) => [];

    /// <summary>Looks at the content as a whole: whether everything is there that code asks for by name.</summary>
    IEnumerable<string> CheckAll() => [];
}
