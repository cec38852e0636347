using Engine.Net;

namespace Net;

/// <summary>The smallest entity: it can be lit, and glides when it is told to.</summary>
public sealed class Lamp : BaseGameEntity
{
    private readonly SyncField<int> light = new();

    public int Light { get => light.Value; set => light.Value = value; }

    public override void InitialRequiredComponents()
    {
        GameObject.GetOrAdd<Gliding>();
        base.InitialRequiredComponents();
    }

    public override EntityInfo GetInfo() => new(nameof(Lamp), ObjectId, $"{ObjectId}", 0, 0, 0, 0, false);

    protected override bool CanMove_Implementation() => true;

    protected override void SetupNetElements()
    {
        base.SetupNetElements();
        light.Interval = 0;
    }
}
