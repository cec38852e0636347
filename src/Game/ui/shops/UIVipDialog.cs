/*
 * Shows the player's VIP level and progress, and lets the player leaf through what the levels
 * bring. OnShow fills in the player's own state, starts currentVipDisplay at that level and hooks
 * up the buttons, which OnHide releases. OnNext and OnPrevious go through Turn, which keeps
 * currentVipDisplay within 0 to Levels.Length and has DisplayCurrentVip redraw the rewards. Level
 * n has its rewards at Levels[n - 1]; level 0 has no entry.
 */
using System.Globalization;
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The player's VIP level, how far the next one is, and what each level brings.</summary>
public partial class UIVipDialog : UIBase
{
    private const int LevelsPerFrame = 5;

    public string[] frameRarityNames = ["Normal", "Rare", "Epic", "Paragon", "Mythic"];
    public Colour[] frameColours = [Colour.White];
    public TextWrapper playerName = null!;
    public TextWrapper vipLevelText = null!;
    public TextWrapper vipExpText = null!;
    public TextWrapper? vipKiText;
    public TextWrapper fixedLevelText = null!;
    public TextWrapper expRewardText = null!;
    public TextWrapper goldRewardText = null!;
    public TextWrapper frameRewardText = null!;
    public TextWrapper itemDropRateRewardText = null!;
    public Image nameFrame = null!;
    public Image sampleNameFrame = null!;
    public Image expBar = null!;
    public Button nextButton = null!;
    public Button prevButton = null!;
    public Sprite[] nameFrameSprites = [];

    private int currentVipDisplay;

    private static VipData[] Levels => GameInstance.VipDatas ?? [];

    public override void OnShow()
    {
        base.OnShow();
        if (GameInstance.PlayingCharacterEntity is not { } player)
            return;
        var level = player.VipLevel;
        currentVipDisplay = level;
        vipLevelText.text = Text(level);
        // Entries begin with level 1, so Levels[level] belongs to the next level. At the last
        // level, or where Exp is 0, the text says Max and the bar is full.
        var next = level < Levels.Length ? Levels[level].Exp : 0;
        vipExpText.text = next > 0 ? $"{TextFormat.Number(player.VipExp, "N0")}/{TextFormat.Number(next, "N0")}" : LanguageManager.Translate("Max");
        // The cast keeps the fraction: 50 of 200 fills 0.25.
        expBar.Fill = next > 0 ? (float)player.VipExp / next : 1;
        DisplayCurrentVip();
        playerName.text = Markup.Neutralize(player.CharacterName);
        if (TryGetNameFrame(level, out var frame))
            Show(nameFrame, frame);
        // Added at each showing, so it depends on RemoveAll in OnHide; otherwise a click after the
        // second showing would turn two levels.
        nextButton.onClick.Add(OnNext);
        prevButton.onClick.Add(OnPrevious);
    }

    public override void OnHide()
    {
        base.OnHide();
        nextButton.onClick.RemoveAll();
        prevButton.onClick.RemoveAll();
    }

    public void DisplayCurrentVip()
    {
        var shown = currentVipDisplay;
        var rewards = shown >= 1 && shown <= Levels.Length ? Levels[shown - 1] : null;
        fixedLevelText.text = Text(shown);
        ShowGain(expRewardText, $"+{rewards?.ExpReward ?? 0}%", rewards?.ExpReward > 0);
        ShowGain(goldRewardText, $"+{rewards?.GoldReward ?? 0}%", rewards?.GoldReward > 0);
        // The drop rate is the level number itself taken as a percentage and doesn't come from
        // VipData.
        ShowGain(itemDropRateRewardText, $"+{shown}%", shown > 0);
        // Integer division makes this start at level 15: 14 / 5 - 2 is 0, 15 gives 1 and 20 gives
        // 2.
        var ki = shown / LevelsPerFrame - 2;
        if (vipKiText is not null)
        {
            ShowGain(vipKiText, ki <= 0 ? "0" : $"+{ki}", ki > 0);
            vipKiText.Transform.Parent!.GameObject.SetActive(ki > 0); // for most players it's nothing
        }
        // Levels 0 to 4 take entry 0, 5 to 9 entry 1, and Math.Min keeps high levels on the last
        // one. Names and colours are clamped separately, so their lengths may differ, but each
        // array needs at least one entry.
        frameRewardText.text = LocalizeManager.Instance.GetText(frameRarityNames[Math.Min(shown / LevelsPerFrame, frameRarityNames.Length - 1)]);
        frameRewardText.color = frameColours[Math.Min(shown / LevelsPerFrame, frameColours.Length - 1)];
        sampleNameFrame.GameObject.SetActive(false);
        if (TryGetNameFrame(shown, out var frame))
            Show(sampleNameFrame, frame);
        prevButton.GameObject.SetActive(shown >= 1);
        nextButton.GameObject.SetActive(shown + 1 <= Levels.Length);
    }

    public void OnPrevious() => Turn(-1);

    public void OnNext() => Turn(1);

    public bool TryGetNameFrame(int vipLevel, out Sprite? sprite)
    {
        // Sprites begin one step later than the rarity names: level 4 gives -1 and no frame, level
        // 5 gives sprite 0, level 12 sprite 1. Levels beyond the last sprite keep it.
        var index = Math.Min(vipLevel / LevelsPerFrame, nameFrameSprites.Length) - 1;
        sprite = index >= 0 ? nameFrameSprites[index] : null;
        return sprite is not null;
    }

    private void Turn(int step)
    {
        var next = currentVipDisplay + step;
        // The same range decides in DisplayCurrentVip which buttons are visible, so the two must
        // change together.
        if (next < 0 || next > Levels.Length)
            return;
        currentVipDisplay = next;
        DisplayCurrentVip();
    }

    private static void Show(Image image, Sprite? frame)
    {
        image.Sprite = frame;
        image.GameObject.SetActive(true);
    }

    private static void ShowGain(TextWrapper label, string gain, bool isAny)
    {
        label.text = gain;
        label.color = isAny ? Theme.Good : Theme.Faint;
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
