namespace Toolkit;

/// <summary>The same for flat worlds: an empty list of targets counts as none, and functions are called on what is acted on.</summary>
public class AreaTrigger2D : AreaTrigger
{
    protected override bool IsAmongTargets(GameObject item) => interestTargets is not { Length: > 0 } || interestTargets.Contains(item);

    protected override GameObject FindReceiver(GameObject item) => item;
}
