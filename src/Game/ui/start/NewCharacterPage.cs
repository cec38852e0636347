using Engine.Devices;
using Engine.Widgets;
using Torvane;
using Torvane.MMO;

namespace Brevant;

/// <summary>
/// Made without leaving the keyboard: the name is asked for at once, and Enter ends it. In a cluster the server makes it, else this
/// device.
/// </summary>
public sealed class NewCharacterPage : UIMmoCharacterCreate
{
    /// <summary>Nobody could choose his hair under a hood.</summary>
    [Authored] private ArmorType takenOff = null!;

    /// <summary>Tells more of the chosen one than its button.</summary>
    [Authored] private UIFaction side = null!;

    public override void OnClickCreate()
    {
        if (MMOClientInstance.IsInCluster)
            base.OnClickCreate();
        else
            CreateHere();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        uiInputCharacterName?.characterLimit = Writing.CharacterName.MostLetters();
    }

    public override void OnShow() => uiInputCharacterName?.ActivateInputField();

    protected override IEnumerable<BaseItem> GetShownArmors(PlayerCharacter playerClass) =>
        base.GetShownArmors(playerClass).Where(item => item is not IArmorItem armor || armor.ArmorType != takenOff);

    protected override void OnSelectFaction(Faction? faction) => side.Data = faction;

    protected override void OnFrame()
    {
        base.OnFrame();
        TakeLetters();
        buttonCreate?.AllowIf(uiInputCharacterName?.text.Trim() is { Length: > 0 }, "TEXT_NAME_FIRST", Reason.Hint);
        // Enter ends the typing, and what could come next but the start?
        if (uiInputCharacterName?.standardInputField is { WasEntered: true })
            OnClickCreate();
    }

    // Whoever types here means the name, whatever he has clicked before.
    private void TakeLetters()
    {
        if (UISceneGlobal.Singleton is { IsAsking: true })
            return;
        foreach (var letter in Keyboard.Typed)
        {
            if (letter <= ' ' || uiInputCharacterName is not { } name)
                continue;
            name.text += char.ConvertFromUtf32(letter);
            name.ActivateInputField();
            name.MoveTextEnd(false);
        }
    }
}
