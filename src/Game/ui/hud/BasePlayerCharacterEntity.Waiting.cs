using Brevant;

namespace Torvane;

// For some answers the player waits, and a picture over everything says so.
public abstract partial class BasePlayerCharacterEntity
{
    private const double SecondsToAnswer = 30;

    private int asked;
    private int answered;

    /// <summary>The picture goes with the answer, with the character, or when nobody answers. False: there was no answer.</summary>
    public async Task<bool> AskServer(Action ask)
    {
        if (UIManager.Instance is not { } ui)
        {
            ask();
            return true;
        }
        var own = ++asked;
        await ui.ShowLoading();
        if (this.Exists())
            ask();
        var latest = Time.UnscaledNow + SecondsToAnswer;
        await Wait.Until(() => answered >= own || !this.Exists() || Time.UnscaledNow > latest);
        if (answered >= own)
            return true;
        if (own == asked)
            ui.HideLoading();
        if (this.Exists())
            ClientGenericActions.RequestFailed(UITextKeys.UI_ERROR_REQUEST_TIMEOUT);
        return false;
    }

    private void HearAnswer()
    {
        answered = asked;
        UIManager.Instance?.HideLoading();
    }
}
