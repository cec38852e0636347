namespace Torvane;

/// <summary>What wearing several pieces that belong together adds, by their number.</summary>
public partial class EquipmentSet : BaseGameData
{
    public EquipmentBonus[] effects = [];

    public EquipmentBonus[] Effects => effects;

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        foreach (var effect in effects)
        {
            GameInstance.AddAttributes(effect.attributes);
            GameInstance.AddAttributes(effect.attributesRate);
            GameInstance.AddDamageElements(effect.resistances);
            GameInstance.AddDamageElements(effect.armors);
            GameInstance.AddDamageElements(effect.damages);
            GameInstance.AddSkills(effect.skills);
        }
    }
}
