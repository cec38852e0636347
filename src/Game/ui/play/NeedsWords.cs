using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Says beside a button which fields are still empty, or hold what can't stand there. It can be pressed all the same: the server decides.</summary>
public sealed class NeedsWords : Component
{
    [Authored] private InputField[] fields = [];

    /// <summary>A key: what to do first.</summary>
    [Authored] private string whenEmpty = "";

    /// <summary>A key: what the words must be like.</summary>
    [Authored] private string whenWrong = "";

    /// <summary>One of them is enough.</summary>
    [Authored] private InputField[] anyOf = [];

    /// <summary>A key: what is said while all of those are empty.</summary>
    [Authored] private string whenNothing = "";

    private Button button = null!;

    protected override void OnCreated() => button = Get<Button>()!;

    protected override void OnFrame()
    {
        var (isFilled, isRight) = (true, true);
        foreach (var field in fields)
        {
            isFilled &= field.Text.Length > 0;
            isRight &= field.Get<Written>()?.IsAllowed != false;
        }
        var hasAny = anyOf.Length == 0 || Array.Exists(anyOf, static field => field.Text is not ("" or "0"));
        var why = !isFilled ? whenEmpty : !isRight ? whenWrong : !hasAny ? whenNothing : "";
        button.Rest(why.Length > 0 ? LocalizeManager.Instance.GetText(why) : "", isFilled && !isRight ? Reason.Lack : Reason.Hint);
    }
}
