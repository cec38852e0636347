namespace Engine;

/// <summary>One rule for everything authored. The content check finds it by its class.</summary>
public interface IContentCheck
{
    /// <summary>Looks at a definition or template and says what is wrong with it, if anything.</summary>
    IEnumerable<string> Check(EngineObject asset);
}
