using Engine.Widgets;

namespace Brevant;

internal static class DialogButtons
{
    /// <summary>Shows a button that a dialog keeps for whoever opens it.</summary>
    public static void Offer(Button? button, Label? label, string name, CALLBACK? onClick)
    {
        button?.GameObject.SetActive(true);
        label?.Text = name;
        if (onClick is not null)
            button?.onClick.Add(onClick.Invoke);
    }
}
