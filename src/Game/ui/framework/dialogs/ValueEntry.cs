/*
 * Asks one question at a time through a shared input field and an optional slider. An Ask method
 * sets the bounds if it asks for a number, refills the field through Fill and keeps the callback.
 * For numbers it also attaches a validator, which clamps what is typed; with whole numbers, typing
 * moves the slider and dragging the slider writes the text. TryConfirm reads the field back and
 * picks the callback by content type, so those two have to be set together.
 */
using System.Globalization;
using Engine.Widgets;

namespace Torvane;

/// <summary>How a dialog asks for a text, a whole number or a decimal one, and keeps numbers within their bounds.</summary>
internal sealed class ValueEntry(InputFieldWrapper? input, UISlider? slider)
{
    private Action<string>? onText;
    private Action<int>? onInteger;
    private Action<float>? onDecimal;
    private (int Min, int Max) whole;
    private (float Min, float Max) broken;
    private string defaultPlaceHolder = "";
    /// <summary>
    /// True while MoveSlider sets the slider, so that WriteSlider ignores a callback raised by
    /// that.
    /// </summary>
    private bool isFollowed;

    public string PlaceHolderText
    {
        get => (input?.placeholder as Label)?.Text ?? "";
        set
        {
            if (input?.placeholder is not Label label)
                return;
            // The label's own text is kept before it is first replaced, so that a later question
            // with an empty placeholder gets it back.
            if (defaultPlaceHolder.Length == 0)
                defaultPlaceHolder = label.Text;
            label.Text = string.IsNullOrEmpty(value) ? defaultPlaceHolder : value;
        }
    }

    public void AskText(Action<string>? onConfirm, string defaultText, ContentType contentType, int characterLimit, string placeHolder)
    {
        Fill(defaultText, contentType, characterLimit, placeHolder, hasSlider: false);
        onText = onConfirm;
    }

    public void AskInteger(Action<int>? onConfirm, int? min, int? max, int amount, string placeHolder)
    {
        // A missing bound becomes the end of the type's range, so the validator can compare
        // without asking for null.
        whole = (min ?? int.MinValue, max ?? int.MaxValue);
        Warn(whole.Min > whole.Max);
        // Without both ends it would have four billion steps.
        Fill(Write(amount), ContentType.IntegerNumber, 0, placeHolder, hasSlider: min is not null && max is not null);
        // Attached after Fill, whose write of the opening amount therefore doesn't reach the
        // validator.
        Follow(ValidateIntAmount);
        slider?.SetCallbackOnSlider(whole.Min, whole.Max, WriteSlider);
        MoveSlider(amount);
        onInteger = onConfirm;
    }

    public void AskDecimal(Action<float>? onConfirm, float? min, float? max, float amount, string placeHolder)
    {
        broken = (min ?? float.MinValue, max ?? float.MaxValue);
        Warn(broken.Min > broken.Max);
        Fill(Write(amount), ContentType.DecimalNumber, 0, placeHolder, hasSlider: false);
        Follow(ValidateFloatAmount);
        onDecimal = onConfirm;
    }

    public void ValidateIntAmount(string text)
    {
        if (input is null || !TryRead(text, out int amount))
            return; // somebody is still typing
        // Detached while the field is rewritten, or the write could call this method again. With
        // bounds 5 and 20, a typed 50 becomes 20, and the slider is moved to 20 as well.
        input.onValueChanged?.RemoveAll();
        if (amount < whole.Min)
            input.text = Write(whole.Min);
        if (amount > whole.Max)
            input.text = Write(whole.Max);
        Follow(ValidateIntAmount);
        if (TryRead(input.text, out amount))
            MoveSlider(amount);
    }

    public void ValidateFloatAmount(string text)
    {
        if (input is null || !TryRead(text, out float amount))
            return;
        input.onValueChanged?.RemoveAll();
        if (amount < broken.Min)
            input.text = Write(broken.Min);
        if (amount > broken.Max)
            input.text = Write(broken.Max);
        Follow(ValidateFloatAmount);
    }

    /// <summary>False if what was typed is no number: then nothing is confirmed.</summary>
    public bool TryConfirm()
    {
        switch (input?.contentType)
        {
            case ContentType.DecimalNumber:
                if (!TryRead(input.text, out float broken))
                    return false;
                // The local hides the bounds of the same name: what is passed on is the number
                // read from the field.
                onDecimal?.Invoke(broken);
                return true;
            case ContentType.IntegerNumber:
                if (!TryRead(input.text, out int whole))
                    return false;
                onInteger?.Invoke(whole);
                return true;
            default:
                onText?.Invoke(input?.text ?? "");
                return true;
        }
    }

    private void Fill(string text, ContentType contentType, int characterLimit, string placeHolder, bool hasSlider)
    {
        slider?.GameObject.SetActive(hasSlider);
        if (input is not null)
        {
            // What an earlier question allowed doesn't count for this one.
            input.onValueChanged?.RemoveAll();
            input.contentType = contentType;
            input.characterLimit = characterLimit;
            input.text = text;
        }
        PlaceHolderText = placeHolder;
    }

    private void Follow(Action<string> listener)
    {
        input?.onValueChanged?.Set(listener);
    }

    // A slider can't tell large numbers apart. What was typed stays as it was typed.
    private void MoveSlider(int amount)
    {
        isFollowed = true;
        slider?.SetValue(amount);
        isFollowed = false;
    }

    private void WriteSlider(float value)
    {
        // Typing 16777217 moves the slider, but a float holds 16777216; without this check that
        // would be written over what was typed.
        if (!isFollowed)
            input?.text = Write((int)value);
    }

    private void Warn(bool isWrong)
    {
        if (isWrong && input is not null)
            Log.Warning("min amount is more than max amount");
    }

    private static string Write<T>(T number) where T : IFormattable => number.ToString(null, TextFormat.Signs);

    /// <summary>
    /// Digits beyond the range of int, such as 3000000000, don't count as a number: the validator
    /// leaves them standing and TryConfirm returns false.
    /// </summary>
    private static bool TryRead(string text, out int number) => int.TryParse(text, NumberStyles.Integer, TextFormat.Signs, out number);

    /// <summary>
    /// NaN is neither below Min nor above Max and would pass both comparisons, so a number has to
    /// be finite to count as read.
    /// </summary>
    private static bool TryRead(string text, out float number) =>
        float.TryParse(text, NumberStyles.Float, TextFormat.Signs, out number) && float.IsFinite(number);
}
