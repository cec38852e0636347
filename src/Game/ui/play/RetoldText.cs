using Torvane;

namespace Brevant;

/// <summary>Shows what it is given in other words. The text itself stays as it was given.</summary>
public abstract class RetoldText : TextWrapper
{
    private string whole = "";

    public override string text
    {
        get => whole;
        set
        {
            whole = value;
            base.text = Retell(value);
        }
    }

    protected override void OnCreated() => base.text = Retell(whole.Length > 0 ? whole : base.text);

    protected abstract string Retell(string given);
}
