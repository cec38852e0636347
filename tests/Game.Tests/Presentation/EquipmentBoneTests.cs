/*
 * Compares three managers that fit a worn model's bones to those of the person wearing it: by
 * name, by place in the list, and by copying poses. The constructor builds both models, and each
 * test runs one manager through Setup and looks at worn.Bones.
 */
using Engine.Pictures;

namespace Presentation;

/// <summary>A person with hips and a head, and a coat that has one more bone.</summary>
public sealed class EquipmentBoneTests : Animation.PlayableModelTest
{
    private readonly PlayableCharacterModel person;
    private readonly ModelView body;
    private readonly GameObject coat;
    private readonly ModelView worn;

    /// <summary>
    /// The body's bones are Hips, Head and the coat's Head, Hips, Tail, so the shared names sit at
    /// different indexes and matching by name can't be mistaken for matching by order.
    /// </summary>
    public EquipmentBoneTests()
    {
        person = MakeModel(model => model.Get<ModelView>()!.Model = MakeBones("Hips", "Head"));
        body = person.Get<ModelView>()!;
        coat = new GameObject("Coat");
        worn = coat.Add<ModelView>();
        worn.Model = MakeBones("Head", "Hips", "Tail");
    }

    /// <summary>
    /// The coat's Head and Hips find their namesakes at 1 and 0. Tail has none and gets the body's
    /// Head in place of an empty slot.
    /// </summary>
    [Fact]
    public void ByNameItTakesWhatThereIs()
    {
        Setup(new EquipmentModelBonesSetupByBoneNamesManager());
        Assert.Equal([body.Bones[1], body.Bones[0], body.Bones[1]], worn.Bones.ToArray());
    }

    /// <summary>
    /// Names don't count here: the coat's Head takes the body's Hips. The third slot is beyond the
    /// body's list and gets its first bone.
    /// </summary>
    [Fact]
    public void ByListItTakesThemInOrder()
    {
        Setup(new EquipmentModelBonesSetupByBonesListReplacingManager());
        Assert.Equal([body.Bones[0], body.Bones[1], body.Bones[0]], worn.Bones.ToArray());
    }

    /// <summary>
    /// The coat keeps its own bones, so a change of the body's Head reaches the coat's only with
    /// the next step.
    /// </summary>
    [Fact]
    public void ByLimbsItCopiesTheirPoses()
    {
        Setup(new EquipmentModelBonesSetupByHumanBodyBonesManager());
        body.Bones[1].Position = new Vector3(3, 4, 5);
        Step();
        Assert.Equal(new Vector3(3, 4, 5), worn.Bones[0].Position);
        Assert.NotSame(body.Bones[1], worn.Bones[0]);
    }

    private void Setup(BaseEquipmentModelBonesSetupManager manager) => manager.Setup(person, new EquipmentModel(), coat, null, null, default);

    private static Model MakeBones(params string[] names)
    {
        var model = Definition.Make<Model>(string.Join(' ', names));
        model.bones.AddRange(names.Select(name => new ModelBone { name = name }));
        return model;
    }
}
