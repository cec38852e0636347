namespace Torvane;

public partial class GameEntityModel : Component
{
    /// <summary>The last id that was given to a model.</summary>
    public static int GeneratingId { get; set; }

    [RunTime] public int Id;

    public void AssignId() => Id = ++GeneratingId;

    /// <summary>A frame of its animation, from the entity.</summary>
    public virtual void UpdateAnimation(float deltaTime) { }

    public virtual List<GameEffect> InstantiateEffect(IEnumerable<GameEffect>? effects) => throw new NotImplementedException();
}
