using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The name of a creature over its head, and its life once it has lost some.</summary>
[HookOrder(LateFrame = 60)]
public sealed class NamePlate : UICharacterEntity
{
    private const float Far = 26;

    // Nearer ones don't fill the picture, farther ones can still be read.
    private const float Nearest = 7;

    [Authored] private Canvas canvas = null!;
    [Authored] private Label title = null!;
    [Authored] private ValueBar life = null!;

    private Vector3 scale;

    protected override void OnCreated() => scale = Transform.LocalScale;

    protected override void OnLateFrame()
    {
        if (Data is not { } creature || !creature.Exists() || Camera.Main is not { } camera)
            return;
        var distance = Vector3.Distance(camera.Transform.Position, Transform.Position);
        canvas.IsEnabled = distance < Far && !creature.IsHideOrDead();
        if (!canvas.IsEnabled)
            return;
        Transform.Rotation = camera.Transform.Rotation;
        Transform.LocalScale = scale * Math.Max(1, distance / Nearest);
        title.Text = creature.Title;
        life.GameObject.SetActive(creature.CurrentHp < creature.MaxHp);
        life.Show(creature.CurrentHp, creature.MaxHp);
    }
}
