/*
 * Refreshes the light parts of a character panel: OnFrame moves the gauges, and UpdateUI writes
 * names, level, experience, points and gold. Both read Data anew on each call and have to cope
 * with there being no character. Sums of stats and damages are left to UpdateData.
 */
using Engine.Widgets;

namespace Torvane;

// What is looked at again and again.
public partial class UICharacter
{
    protected override void OnFrame()
    {
        base.OnFrame();
        // Without a character or his caches the gauges stay as they were last drawn; they are not
        // emptied.
        if (Data is not { } character || character.GetCaches() is not { } caches)
            return;
        uiGageHp.Update(character.CurrentHp, caches.MaxHp);
        uiGageMp.Update(character.CurrentMp, caches.MaxMp);
        uiGageStamina.Update(character.CurrentStamina, caches.MaxStamina);
        uiGageFood.Update(character.CurrentFood, caches.MaxFood);
        uiGageWater.Update(character.CurrentWater, caches.MaxWater);
    }

    protected override void UpdateUI()
    {
        var character = Data;
        uiTextId?.Write(formatKeyId, character?.Id ?? LanguageManager.GetUnknowTitle());
        uiTextName?.Write(formatKeyName, character is null ? LanguageManager.GetUnknowTitle() : Markup.Neutralize(character.Title));
        // A missing character reads as level 1 here, while ShowExp counts him as level 0.
        WriteNumber(uiTextLevel, formatKeyLevel, character?.Level ?? 1);
        if (uiVip.Exists())
            uiVipLevelText?.text = TextFormat.Number(GameInstance.PlayingCharacterEntity?.VipLevel ?? 0, "0");
        ShowExp(character);
        ShowPlayer(character as IPlayerCharacterData);
        // Tiers exist only on entities, and neither is written unless both texts are wired. The
        // fraction is rounded up to a whole percentage: 1.234 becomes 124.
        if (character is BaseCharacterEntity entity && uiWeaponTier is not null && uiArmorTier is not null)
        {
            uiWeaponTier.text = TextFormat.Number(Numbers.CeilToInt(entity.WeaponTier * 100), "0");
            uiArmorTier.text = TextFormat.Number(Numbers.CeilToInt(entity.ArmorTier * 100), "0");
        }
    }

    // At the highest level there is no next one; the gauge is full then.
    private void ShowExp(ICharacterData? character)
    {
        var next = character?.GetNextLevelExp() ?? 0;
        if (next > 0)
        {
            uiGageExp.Update(character!.Exp, next);
            return;
        }
        // Level 10 gives index 8, and tree[8] is then both value and maximum. A missing character
        // gives -2, which is outside the tree, so the gauge gets 0 of 0.
        var last = (character?.Level ?? 0) - 2;
        var tree = GameInstance.Singleton.ExpTree;
        var full = last >= 1 && last < tree.Length ? tree[last] : 0;
        uiGageExp.Update(full, full);
    }

    private void ShowPlayer(IPlayerCharacterData? player)
    {
        WriteNumber(uiTextStatPoint, formatKeyStatPoint, player?.StatPoint ?? 0);
        WriteNumber(uiTextSkillPoint, formatKeySkillPoint, player?.SkillPoint ?? 0);
        WriteNumber(uiTextBattlePoint, formatKeyBattlePoint, player.GetCaches()?.BattlePoints ?? 0);
        WriteNumber(uiTextGold, formatKeyGold, player?.Gold ?? 0);
        if (player is not null)
        {
            uiPlayerIcon?.SetDataByDataId(player.IconDataId);
            uiPlayerFrame?.SetDataByDataId(player.FrameDataId);
            uiPlayerTitle?.SetDataByDataId(player.TitleDataId);
            uiFaction?.SetDataByDataId(player.FactionId);
        }
        // Set in either case, so that the icons of an earlier player are hidden when a character
        // without player data follows.
        uiPlayerIcon?.SetVisible(player is not null);
        uiPlayerFrame?.SetVisible(player is not null);
        uiPlayerTitle?.SetVisible(player is not null);
        uiFaction?.SetVisible(player is not null);
        // A map that isn't found leaves the earlier name standing.
        if (player?.CurrentMapName is { } map && GameInstance.MapInfos.TryGetValue(map, out var mapInfo))
            uiCurrentMapName?.Write(formatKeyName, mapInfo.Title);
    }

    private static void WriteNumber(TextWrapper? text, in UILocaleKeySetting format, double value) =>
        text?.Write(format, TextFormat.Number(value, "N0"));
}
