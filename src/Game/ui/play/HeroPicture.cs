using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The player's own character as he looks now, in other clothes or with another face, in a panel. Dragging turns him.</summary>
public sealed class HeroPicture : Component
{
    private static readonly Bounds body = new(new(0, 0.96f, 0), new(0.9f, 1.9f, 0.5f));

    [Authored] private Preview preview = null!;

    /// <summary>Degrees a second, until he is dragged.</summary>
    [Authored] private float turning;

    private readonly UICharacterPreviews<int> hero = new();
    private BasePlayerCharacterEntity? shown;
    private float yaw;
    private (List<CharacterItem> Clothes, EquipWeapons Hands, IList<CharacterDataInt32>? Looks)? tried;

    /// <summary>In place of what he wears and holds.</summary>
    /// <param name="looks">In place of his face and hair, by the names of their settings.</param>
    public void TryOn(List<CharacterItem> clothes, EquipWeapons hands, IList<CharacterDataInt32>? looks = null)
    {
        tried = (clothes, hands, looks);
        if (shown is not null)
            Dress();
    }

    protected override void OnEnabled()
    {
        shown = GameInstance.PlayingCharacterEntity;
        if (shown is null)
            return;
        shown.onRecached += Dress;
        preview.Frame(body);
        yaw = preview.Yaw;
        Dress();
    }

    protected override void OnDisabled()
    {
        shown?.onRecached -= Dress;
        shown = null;
        hero.Clear();
    }

    protected override void OnFrame()
    {
        hero.Shown?.UpdateAnimation(Time.Delta);
        if (turning != 0 && preview.Yaw == yaw)
            preview.Yaw = yaw += turning * Time.Delta;
    }

    private void Dress()
    {
        if (hero.Shown is null && hero.AddAsHeLooks(0, shown!, preview.Stage.Transform) is not null)
            hero.Show(0);
        else if (tried is null)
            hero.Shown?.SetEquipItems(shown!.EquipItems, shown.SelectableWeaponSets, shown.EquipWeaponSet, false);
        if (tried is not { } other || hero.Shown is not { } model)
            return;
        if (other.Looks is { } looks)
        {
            foreach (var part in UICharacterPreviews<int>.RootOf(model).GetAllInChildren<PlayerCharacterBodyPartComponent>(includeInactive: true))
                part.ApplyModelAndColorBySavedData(looks);
        }
        model.SetEquipItems(other.Clothes, [other.Hands], 0, false);
    }
}
