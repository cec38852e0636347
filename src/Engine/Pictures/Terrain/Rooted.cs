using System.Numerics;

namespace Engine.Pictures;

/// <summary>For a tree or a rock that appears where chance wants it: on a slope it sinks in until no side of its foot hangs in the air.</summary>
public sealed class Rooted : Component
{
    private float height; // authored

    protected override void OnCreated() => height = Transform.LocalPosition.Y;

    protected override void OnEnabled()
    {
        Transform.LocalPosition = Transform.LocalPosition with { Y = height };
        if (!MainLoop.HasWindow || GameObject.Get<ModelView>()?.Model is not { } model || Scenes.FindAll<TerrainView>() is not [{ Terrain: { } terrain }, ..])
            return;
        Transform.Position -= Vector3.UnitY * new BuriedFoot(model.Mesh).FindGap(terrain, Transform.ToMatrix(), Vector2.Zero);
    }
}
