/*
 * Forwards questions to the input dialogs, with the type of the callback choosing between text,
 * whole number and decimal. Passwords go to uiPasswordDialog, which OnCreated points at the common
 * input dialog when it has none of its own. The answer comes back only through the callback, as
 * these methods return at once.
 */
using Engine.Widgets;

namespace Torvane;

// Asking for a text or a number.
public partial class UISceneGlobal
{
    public void ShowInputDialog(
        string title,
        string description,
        Action<string>? onConfirmText,
        string defaultText = "",
        ContentType contentType = ContentType.Standard,
        int characterLimit = 0
    ) => uiInputDialog.Show(title, description, onConfirmText, defaultText, contentType, characterLimit);

    /// <param name="isStillAsked">The question goes once this says no.</param>
    public void ShowInputDialog(
        string title,
        string description,
        Action<int>? onConfirmInteger,
        int? minAmount = null,
        int? maxAmount = null,
        int defaultAmount = 0,
        string placeHolder = "",
        Func<bool>? isStillAsked = null
    )
    {
        uiInputDialog.Show(title, description, onConfirmInteger, minAmount, maxAmount, defaultAmount, placeHolder);
        // Null is written too, so the condition of an earlier question for a whole number doesn't
        // carry over to this one.
        uiInputDialog.IsStillAsked = isStillAsked;
    }

    /// <summary>
    /// A bare null, or a lambda that fits several of the callback types, needs its type written
    /// out, or the call is ambiguous.
    /// </summary>
    public void ShowInputDialog(
        string title,
        string description,
        Action<float>? onConfirmDecimal,
        float? minAmount = null,
        float? maxAmount = null,
        float defaultAmount = 0,
        string placeHolder = ""
    ) => uiInputDialog.Show(title, description, onConfirmDecimal, minAmount, maxAmount, defaultAmount, placeHolder);

    public void ShowPasswordDialog(
        string title,
        string description,
        Action<string>? onConfirmText,
        string defaultText = "",
        ContentType contentType = ContentType.Standard,
        int characterLimit = 0,
        string placeHolder = ""
    ) => uiPasswordDialog?.Show(title, description, onConfirmText, defaultText, contentType, characterLimit, placeHolder);
}
