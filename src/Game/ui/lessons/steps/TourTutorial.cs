using Brevant;

namespace Torvane;

/// <summary>The player is shown around a page of his character's popup: one place after the other, with words to each.</summary>
public abstract class TourTutorial<TState>(TutorialPanel tutorialPanel, TutorialType tutorialType, CharacterPopup.ECharacterPopupPage page)
    : MainTutorial<TState>(tutorialPanel, tutorialType) where TState : struct, Enum
{
    private UIFocusSystemPanel? focusSystem;

    protected override bool IsOnlyShown => true;

    /// <summary>The page, while the popup is open.</summary>
    protected UIBase? Panel => FindPage()?.panel;

    protected async Task OpenPage(TState next)
    {
        Accept();
        if (!await IsStillHere())
        {
            Finish();
            return;
        }
        await Hold();
        if (GenericLayoutPanel.Instance?.CharacterButton is { } button)
            await Opened(await Focus(), button, () => CharacterPopup.Instance);
        if (FindPage()?.toggle is { } tab)
            await Pressed(await Focus(), tab);
        await Wait.Frames(FramesToSettle, UntilLeft);
        state.Change(next);
    }

    /// <summary>Goes on when the player has pressed the place and heard about it. What isn't there can't be pressed.</summary>
    protected async Task Explain(Transform? place, TState words, TState next)
    {
        if (place is not null)
            await Pressed(await Focus(), place);
        Say(words, () => state.Change(next));
    }

    /// <summary>Speaks while it points at the place.</summary>
    protected async Task Mention(Transform? place, TState words, Action then)
    {
        if (place is not null)
            (await Focus()).WaituntilClickFocusTranform(place, EShapeType.RECT, () => { });
        Say(words, then);
    }

    protected async Task<FocusSystem> Focus()
    {
        if (!focusSystem.Exists())
            focusSystem = await Open<UIFocusSystemPanel>();
        return focusSystem?.FocusSystem ?? throw new InvalidOperationException("nothing can be pointed at");
    }

    protected void CloseFocus()
    {
        if (focusSystem.Exists())
            focusSystem.Close();
    }

    protected void Finish()
    {
        CloseFocus();
        Block(false);
        Complete();
        state.Change(End);
    }

    private CharacterPopup.ToggleListData? FindPage() => CharacterPopup.Instance?.ToggleList.Find(entry => entry.page == page);
}
