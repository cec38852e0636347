using Engine.Space;

namespace Torvane;

public abstract partial class DamageableEntity
{
    private const float SmallestBoxOnClient = 2;

    /// <summary>Keeps where the hit boxes are, so that the server can ask later what a client saw.</summary>
    public void AddHitBoxesTransformHistory(long time)
    {
        if (isStaticHitBoxes)
            return;
        foreach (var box in HitBoxes)
            box.AddTransformHistory(time);
    }

    public void RewindHitBoxes(long targetTime)
    {
        var now = CurrentGameManager.ServerTimestamp;
        foreach (var box in HitBoxes)
            box.Rewind(now, targetTime);
    }

    public void RestoreHitBoxes()
    {
        foreach (var box in HitBoxes)
            box.Restore();
    }

    private void SetupHitBoxes()
    {
        HitBoxes = GameObject.GetAllInChildren<DamageableHitBox>(includeInactive: true);
        if (HitBoxes.Length == 0)
            HitBoxes = [CreateHitBoxes()];
        for (var i = 0; i < HitBoxes.Length; i++)
            HitBoxes[i].Setup((byte)i);
        if (!isStaticHitBoxes)
            BaseGameNetworkManager.Singleton?.LagCompensationManager?.AddDamageableEntity(this);
    }

    // One box around all of the entity's own colliders. Small things get a larger one where a player aims at them.
    private DamageableHitBox CreateHitBoxes()
    {
        Bounds? bounds = null;
        foreach (var collider in GameObject.GetAll<Collider>())
            bounds = bounds?.Join(collider.Bounds) ?? collider.Bounds;
        var item = new GameObject("_HitBoxes", GameObject) { Layer = GameObject.Layer };
        var box = item.Add<BoxCollider>();
        box.Centre = (bounds?.Centre ?? Transform.Position) - Transform.Position;
        var size = bounds?.Size ?? Vector3.Zero;
        box.Size = IsClient && !MapPlane.IsFlat ? Vector3.Max(size, new Vector3(SmallestBoxOnClient)) : size;
        box.IsTrigger = true;
        return item.Add<DamageableHitBox>();
    }
}
