/*
 * Keeps a list of the characters inside its trigger and, on the server, buffs them at a fixed
 * interval. Trigger events fill and empty the list, OnFrame watches the interval, and the base
 * class decides who may get the buff. Setup has to run first, since it supplies the skill, the
 * lifetime and the interval.
 */
using Engine.Net;
using Engine.Space;

namespace Torvane;

/// <summary>Gives a buff to who stands in it, again and again.</summary>
public partial class AreaBuffEntity : BaseBuffEntity, ITriggerListener
{
    public AuthoredEvent onAreaDestroy = new();

    /// <summary>
    /// Keyed by object id, so a character with several colliders is listed once.
    /// </summary>
    private readonly Dictionary<uint, BaseCharacterEntity> receivingBuffCharacters = [];
    private readonly List<BaseCharacterEntity> applying = [];
    private NetworkIdentity? identity;
    private float applyDuration;
    private double lastAppliedTime;

    public NetworkIdentity Identity => identity ??= GetOrAdd<NetworkIdentity>();

    public override void InitPrefab()
    {
        base.InitPrefab();
        PrepareForNetwork(nameof(AreaBuffEntity));
    }

    protected override void OnCreated()
    {
        GameObject.Layer = SafeArea.IgnoreRaycastLayer;
        Identity.GetInstance += OnGetInstance;
    }

    protected override void OnDestroyed() => Identity.GetInstance -= OnGetInstance;

    public virtual void Setup(
        EntityInfo buffApplier, BaseSkill skill, int skillLevel, bool applyBuffToEveryone, float areaDuration, float applyDuration)
    {
        Setup(buffApplier, skill, skillLevel, applyBuffToEveryone);
        PushBack(areaDuration);
        this.applyDuration = applyDuration;
        // Counting starts here, so the first buff comes one full interval after setup.
        lastAppliedTime = Time.UnscaledNow;
    }

    protected override void OnFrame()
    {
        if (!IsServer || Time.UnscaledNow - lastAppliedTime < applyDuration)
            return;
        lastAppliedTime = Time.UnscaledNow;
        // Works on a copy, because a buff that moves or removes a character could change the
        // dictionary during the loop.
        applying.AddRange(receivingBuffCharacters.Values);
        foreach (var character in applying)
            ApplyBuffTo(character);
        applying.Clear();
    }

    public void OnTriggerEnter(Collider other)
    {
        if (other.TryGet<BaseCharacterEntity>(out var character))
            receivingBuffCharacters.TryAdd(character.ObjectId, character);
    }

    public void OnTriggerStay(Collider other) { }

    public void OnTriggerLeave(Collider other)
    {
        if (other.TryGet<BaseCharacterEntity>(out var character))
            receivingBuffCharacters.Remove(character.ObjectId);
    }

    public override void PushBack()
    {
        // Clears the list and raises the event while the object still exists.
        OnPushBack();
        Identity.NetworkDestroy();
    }

    protected override void OnPushBack()
    {
        receivingBuffCharacters.Clear();
        onAreaDestroy.Invoke();
    }
}
