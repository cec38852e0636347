/*
 * Switches a piece of equipment between looks by its level. Creation sorts the effects by level
 * and hides their objects, and a level change then shows the objects and materials of one effect
 * alone. The search for that effect relies on the sorting.
 */
namespace Torvane;

/// <summary>Shines the more, the more it is refined.</summary>
public partial class EquipmentEntity : BaseEquipmentEntity
{
    public MaterialCollection[] defaultMaterials = [];
    public List<EquipmentEntityEffect> effects = [];

    private readonly List<GameObject> _allEffectObjects = [];

    protected override void OnCreated()
    {
        effects.Sort();
        foreach (var effect in effects)
        {
            foreach (var shown in effect.effectObjects ?? [])
            {
                if (!shown.Exists() || _allEffectObjects.Contains(shown))
                    continue;
                shown.SetActive(false);
                _allEffectObjects.Add(shown);
            }
        }
    }

    protected override void OnLevelChanged(int level)
    {
        _allEffectObjects.SetActive(false);
        // With effects from levels 3 and 6, level 5 gives index 0, level 7 gives 1, and level 2
        // gives -1, which means the default look.
        var index = effects.FindLastIndex(effect => effect.level <= level);
        if (index < 0)
        {
            defaultMaterials.ApplyMaterials();
            return;
        }
        effects[index].ApplyMaterials();
        foreach (var shown in effects[index].effectObjects ?? [])
            shown.SetActive(true);
    }
}
