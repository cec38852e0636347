/*
 * Asks the player for a text, an integer or a decimal in one dialog. Each overload with a callback
 * writes the title and description, hands the question with its limits and callback to the one
 * ValueEntry, and then goes through Open, which counts the question and shows the dialog.
 * OnClickConfirm lets the entry try to confirm and hides the dialog only if that succeeds and no
 * newer question has come up meanwhile.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Asks for a text or a number, among the studio's popups.</summary>
public partial class AmountDialogPopup : BaseDialog
{
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    public InputFieldWrapper? uiInputField;
    public UISlider? uiSlider;
    public Button? buttonConfirm;

    private ValueEntry? entry;
    private int asked;

    public string Title { get => uiTextTitle?.text ?? ""; set => uiTextTitle?.text = value; }

    public string Description { get => uiTextDescription?.text ?? ""; set => uiTextDescription?.text = value; }

    public string InputFieldText { get => uiInputField?.text ?? ""; set => uiInputField?.text = value; }

    public string PlaceHolderText { get => Entry.PlaceHolderText; set => Entry.PlaceHolderText = value; }

    public ContentType ContentType { get => uiInputField?.contentType ?? ContentType.Standard; set => uiInputField?.contentType = value; }

    public int CharacterLimit { get => uiInputField?.characterLimit ?? 0; set => uiInputField?.characterLimit = value; }

    /// <summary>
    /// Built on first use from the field and slider set at that moment, so both must be in place
    /// before the first question or the first use of PlaceHolderText. Replacing them later doesn't
    /// reach it.
    /// </summary>
    private ValueEntry Entry => entry ??= new(uiInputField, uiSlider);

    public void Show(
        string title,
        string description,
        Action<string>? onConfirmText,
        string defaultText = "",
        ContentType contentType = ContentType.Standard,
        int characterLimit = 0,
        string placeHolder = ""
    )
    {
        (Title, Description) = (title, description);
        Entry.AskText(onConfirmText, defaultText, contentType, characterLimit, placeHolder);
        Open();
    }

    public void Show(
        string title,
        string description,
        Action<int>? onConfirmInteger,
        int? minAmount = null,
        int? maxAmount = null,
        int defaultAmount = 0,
        string placeHolder = ""
    )
    {
        (Title, Description) = (title, description);
        Entry.AskInteger(onConfirmInteger, minAmount, maxAmount, defaultAmount, placeHolder);
        Open();
    }

    public void Show(
        string title,
        string description,
        Action<float>? onConfirmDecimal,
        float? minAmount = null,
        float? maxAmount = null,
        float defaultAmount = 0,
        string placeHolder = ""
    )
    {
        (Title, Description) = (title, description);
        Entry.AskDecimal(onConfirmDecimal, minAmount, maxAmount, defaultAmount, placeHolder);
        Open();
    }

    public void ValidateIntAmount(string text) => Entry.ValidateIntAmount(text);

    public void ValidateFloatAmount(string text) => Entry.ValidateFloatAmount(text);

    public void OnClickConfirm()
    {
        var question = asked;
        // A Show that runs inside TryConfirm raises asked, say from 1 to 2, while question stays
        // 1, so the dialog stays open for the new question. A failed confirm leaves it open, too.
        if (Entry.TryConfirm() && question == asked && !IsClosing)
            Hide();
    }

    protected override void OnEnabled() => buttonConfirm?.onClick.AddOnce(OnClickConfirm);

    private void Open()
    {
        asked++;
        Show(true);
    }
}
