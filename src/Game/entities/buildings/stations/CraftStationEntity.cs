using Torvane;

namespace Brevant;

/// <summary>A place to craft at. Whoever stands there picks a formula, and it's made at once.</summary>
public abstract partial class CraftStationEntity : BuildingEntity
{
    public const float Reach = 5;

    public BaseCraftFormula[] craftFormulas = [];

    protected abstract StationType StationType { get; }

    /// <summary>What belongs to the map isn't anybody's to break.</summary>
    public override bool IsImmune { get => IsSceneObject || base.IsImmune; set => base.IsImmune = value; }

    public bool IsNear(BasePlayerCharacterEntity playerCharacterEntity) =>
        Vector3.DistanceSquared(playerCharacterEntity.EntityTransform.Position, EntityTransform.Position) <= Reach * Reach;

    public virtual bool AbleToCraft(BasePlayerCharacterEntity playerCharacterEntity) => IsNear(playerCharacterEntity);

    public BaseCraftFormula? FindCraftFormula(int dataId) => Array.Find(craftFormulas, formula => formula.DataId == dataId);

    public override bool CanActivate() => !this.IsDead();

    public override void OnActivate()
    {
        base.OnActivate();
        _isPlayerHere = true; // within reach, if not yet among the buttons
        OnOpenCraftPopup();
    }

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        foreach (var formula in craftFormulas)
        {
            GameInstance.AddItems([formula.ItemCraft.CraftingItem]);
            GameInstance.AddItems(formula.ItemCraft.RequireItems);
        }
    }
}
