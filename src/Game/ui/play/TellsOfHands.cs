using Torvane;

namespace Brevant;

/// <summary>Says what a new weapon or shield has taken out of the other hand: some need both.</summary>
public sealed class TellsOfHands : Component
{
    private byte set;
    private CharacterItem right = CharacterItem.Empty;
    private CharacterItem left = CharacterItem.Empty;

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { EquipWeapons: { } hands } player || !player.Exists())
            return;
        if (set == player.EquipWeaponSet && !WeaponsAtHand.Keeps(player, right, hands.rightHand))
            Tell(FindTakenOut(left, hands.leftHand, right, hands.rightHand) ?? FindTakenOut(right, hands.rightHand, left, hands.leftHand));
        (set, right, left) = (player.EquipWeaponSet, hands.rightHand, hands.leftHand);
    }

    // Whoever takes a tool puts everything back when he has done his work.
    private static CharacterItem? FindTakenOut(CharacterItem held, CharacterItem now, CharacterItem otherHeld, CharacterItem other) =>
        held.NotEmptySlot() && now.IsEmptySlot() && other.NotEmptySlot() && other.id != otherHeld.id
        && !Tools.IsTool(other.GetWeaponItem()?.WeaponType)
            ? held
            : null;

    private static void Tell(CharacterItem? takenOut)
    {
        if (takenOut?.GetItem() is { } thing)
            ClientGenericActions.Note(TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_NOT_BOTH_IN_HAND"), thing.Title));
    }
}
