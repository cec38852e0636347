namespace Engine.Space;

/// <summary>
/// For components on a collider's own object: told in physics steps about what touches that collider, if one of the two
/// is a trigger. Switched-off components are told as well, so that their lists stay right. Leaving covers moving away,
/// shrinking, teleports and switching off, but not destruction: whoever keeps a list asks <c>Exists()</c>. One that is added
/// to a collider that has long been there hears from when that moves.
/// </summary>
public interface ITriggerListener
{
    void OnTriggerEnter(Collider other) { }

    /// <summary>Each physics step after the one that it entered in.</summary>
    void OnTriggerStay(Collider other) { }

    void OnTriggerLeave(Collider other) { }
}
