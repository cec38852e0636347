using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Says beside a button which fields are still empty. It can be pressed all the same: the server decides.</summary>
public sealed class NeedsWords : Component
{
    [Authored] private InputField[] fields = [];

    /// <summary>A key: what to do first.</summary>
    [Authored] private string whenEmpty = "";

    private Button button = null!;

    protected override void OnCreated() => button = Get<Button>()!;

    protected override void OnFrame()
    {
        var isFilled = true;
        foreach (var field in fields)
            isFilled &= field.Text.Length > 0;
        button.Rest(isFilled ? "" : LocalizeManager.Instance.GetText(whenEmpty));
    }
}
