/*
 * Writes an amount through its format into a text, and destroys its object when lifeTime is over.
 */
namespace Torvane;

/// <summary>One number over somebody. Its template moves and fades it.</summary>
public partial class UICombatText : Component
{
    public float lifeTime = 2;
    public string format = "{0}";
    public bool showPositiveSign;
    public TextWrapper? textComponent;

    private int _amount;

    /// <summary>It tells no number.</summary>
    internal bool IsWord => format.Length == 0;

    public int Amount
    {
        get => _amount;
        set
        {
            _amount = value;
            // With showPositiveSign 5 gets a plus, while 0 and -5 don't.
            textComponent?.text = TextFormat.Format(format, (value >= 1 && showPositiveSign ? "+" : "") + TextFormat.Number(value, "N0"));
        }
    }

    protected override void OnCreated()
    {
        textComponent ??= GetOrAdd<TextWrapper>();
        // The time runs from creation; setting Amount later doesn't prolong it.
        GameObject.Destroy(lifeTime);
    }
}
