using Engine.Widgets;

namespace Torvane;

/// <summary>A gauge that runs out before the refining begins.</summary>
public partial class UIBeginRefine : Component
{
    public Image gauge = null!;

    /// <summary>Seconds.</summary>
    public float fillDuration = 4;

    public UIRefineItem uiRefineItem = null!;

    /// <summary>Asks for the work in place of the panel, so that it can celebrate.</summary>
    public EnchantEffect? enchantEffect;

    /// <summary>For a button.</summary>
    public void StartFillingGauge()
    {
        // The panel says so already.
        if (!uiRefineItem.ReachedMaxLevel)
            StartRoutine(Run());
    }

    protected override void OnDisabled() => gauge.Fill = 0;

    private IEnumerator<Wait> Run()
    {
        enchantEffect?.enchantBtn.IsBusy = true;
        var begun = uiRefineItem.CharacterItem?.id;
        gauge.Fill = 1;
        for (var elapsed = 0.0; elapsed < fillDuration;)
        {
            elapsed += Time.Delta;
            gauge.Fill = (float)Math.Clamp(1 - elapsed / fillDuration, 0, 1);
            yield return Wait.Frame;
        }
        gauge.Fill = 0;
        enchantEffect?.enchantBtn.IsBusy = false;
        // Whoever has put another thing there meanwhile hasn't asked for that.
        if (uiRefineItem.CharacterItem?.id != begun)
            yield break;
        if (enchantEffect is not null)
            enchantEffect.Enchant();
        else
            uiRefineItem.OnClickRefine();
    }
}
