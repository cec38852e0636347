using Engine.Pictures;

namespace Torvane;

/// <summary>Something that the player can answer.</summary>
public partial struct NpcDialogMenu
{
    public string? title;
    public LanguageData[]? titles;
    public Sprite? icon;
    public NpcDialogCondition[]? showConditions;

    /// <summary>The conversation is over.</summary>
    public bool isCloseMenu;

    public BaseNpcDialog? dialog;

    /// <summary>What comes next, unless it is called something else.</summary>
    public readonly string Title => string.IsNullOrEmpty(title) && dialog.Exists() ? dialog.Title : SpokenText.Get(titles, title);

    /// <summary>Whether it leads to work that the player hasn't had yet.</summary>
    public readonly bool Offers(Quest quest) => IsOffer && ((NpcDialog)dialog!).quest == quest;

    public readonly bool IsOffer =>
        dialog is NpcDialog { type: NpcDialogType.Quest }
        && Array.Exists(showConditions ?? [], condition => condition.conditionType == NpcDialogConditionType.QuestNotStarted);

    public readonly async Task<bool> IsPassConditions(IPlayerCharacterData character)
    {
        if (dialog.Exists() && !await dialog.IsPassMenuCondition(character))
            return false;
        return Array.TrueForAll(await Task.WhenAll((showConditions ?? []).Select(condition => condition.IsPass(character))), isPassed => isPassed);
    }
}
