namespace Torvane;

/// <summary>Optional: the least time between two actions that the server accepts.</summary>
public partial class CharacterActionComponentManager : Component
{
    public float actionAcceptanceDuration = 0.05f;

    private double _lastAcceptTime;

    public bool IsAcceptNewAction() => Time.UnscaledNow - _lastAcceptTime > actionAcceptanceDuration;

    public void ActionAccepted() => _lastAcceptTime = Time.UnscaledNow;
}
