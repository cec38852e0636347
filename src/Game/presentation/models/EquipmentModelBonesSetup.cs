/*
 * Ties equipment to bones of the same names in what the character already wears. Setup gathers one
 * view from each other worn part and hands them to FindBones, which the manager that goes by bone
 * names also calls, with the wearer's view instead. FindBones looks first in the model that the
 * equipment replaces, then in the others in their order.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>Needs no body beneath: the bones may be those of anything else that the character wears.</summary>
public partial class EquipmentModelBonesSetup
{
    public void Setup(
        BaseCharacterModel characterModel,
        EquipmentModel equipmentModel,
        GameObject? instantiatedObject,
        BaseEquipmentEntity? instantiatedEntity,
        EquipmentContainer equipmentContainer
    )
    {
        if (!instantiatedObject.Exists())
            return;
        var worn = new List<ModelView>();
        foreach (var container in characterModel.equipmentContainers)
        {
            foreach (var part in (container.instantiatedObjects ?? []).Prepend(container.defaultModel))
            {
                // The equipment itself is left out, or it would find its own bones.
                if (part.Exists() && part != instantiatedObject && part.GetInChildren<ModelView>(includeInactive: true) is { } view)
                    worn.Add(view);
            }
        }
        FindBones(instantiatedObject, equipmentContainer, worn, nameof(EquipmentModelBonesSetup));
    }

    internal static void FindBones(GameObject equipment, EquipmentContainer container, List<ModelView> others, string caller)
    {
        // Weapons have no bones: they hang on a hand.
        if (equipment.GetInChildren<ModelView>() is not { Model.Skeleton: { Count: > 1 } skeleton } moved)
            return;
        if (container.defaultModel.Exists() && container.defaultModel.GetInChildren<ModelView>(includeInactive: true) is { } replaced)
            others = [replaced, .. others];
        // The first view that has the name gives the bone. A name that none has leaves null at its
        // index, which is warned of below and still handed to MoveWith.
        var bones = Array.ConvertAll(skeleton.Names, name => others.Select(other => other.FindBone(name)).FirstOrDefault(bone => bone is not null));
        for (var i = 0; i < bones.Length; i++)
        {
            if (bones[i] is null)
                Log.Warning($"[{caller}] {equipment.Name} unable to find mapped bone for \"{skeleton.Names[i]}\"");
        }
        moved.MoveWith(bones);
    }
}
