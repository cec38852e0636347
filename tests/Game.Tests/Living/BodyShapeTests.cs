/*
 * Checks that the sliders of a character shape its mesh and that the values stored in the entity's
 * PublicFloats bring the shape back. EnterShaped assembles a player with one real shape and two
 * sliders, spawns it and returns the slider component with the visible body. The second half of
 * the test gives the saved values of the first player to a new one.
 */
using Engine.Pictures;
using Engine.Space;

namespace Living;

public class BodyShapeTests : VillageTest
{
    [Fact]
    public void ASliderShapesTheBodyAndWhatWasSavedShapesItAgain()
    {
        var (bea, body) = EnterShaped([]);
        Assert.Equal(25, body.GetWeight(0));
        bea.SetData(0, 80);
        bea.SetData(1, 40); // no shape of this body
        bea.SetData(2, 10); // no slider
        Step(2);
        // A slider without a matching shape still keeps its 40, while an index beyond the sliders
        // stores nothing and reads 0.
        Assert.Equal((80, 40, 0), (bea.GetData(0), bea.GetData(1), bea.GetData(2)));
        Assert.Equal(80, body.GetWeight(0));
        // The boxes reach 0.5 and 1 from the middle, so a weight of 80 gives 0.5 + 0.8 * 0.5 =
        // 0.9.
        Assert.Equal(0.9f, body.Mesh!.Vertices.Max(vertex => vertex.Position.X), 0.001f);

        var (_, again) = EnterShaped([.. bea.Entity.PublicFloats]);
        Assert.Equal(80, again.GetWeight(0));
    }

    private (PlayerCharacterBlendshapeComponent Shape, ModelView Body) EnterShaped(List<CharacterDataFloat32> saved)
    {
        var made = new GameObject("Bea");
        // Kept inactive until the shapes, options and renderer are set, so that no component
        // starts on half of its data.
        made.SetActive(false);
        made.Add<CapsuleCollider>();
        var body = made.Add<ModelView>();
        (body.Model, body.Shapes) = (MakeBox(1), [new BlendShape { name = "Belly", model = MakeBox(2) }]);
        var shape = made.Add<PlayerCharacterBlendshapeComponent>();
        (shape.settingIdPrefix, shape.skinnedMeshRenderer) = ("Body", body);
        shape.options = [new() { blendshapeName = "Belly", defaultValue = 25 }, new() { blendshapeName = "Tail" }];
        var entity = made.Add<PlayerCharacterEntity>();
        made.SetActive(true);
        entity.DataId = Ann.DataId;
        // Set before the spawn. An empty list leaves the default of 25, a filled one overrides it.
        entity.PublicFloats = saved;
        Manager.Assets.NetworkSpawn(entity.Identity, 0, -1);
        Step(2);
        return (shape, body);
    }

    private static Model MakeBox(float size) => new() { shapes = [new ModelShape { size = new Vector3(size) }] };
}
