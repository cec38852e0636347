namespace Toolkit;

/// <summary>The base of a game's skill managers.</summary>
public class BaseSkillManager : Component
{
    protected override void OnStarted() { }

    protected override void OnFrame() { }
}
