/*
 * Finds the effect for the tag of what was hit, with a default for the rest. Effects builds its
 * table at first use, and both TryGetEffect and PrepareRelatesData read it.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>What is to be seen where something hits, by what it hits.</summary>
public partial class ImpactEffects : Definition
{
    public GameEffect? defaultEffect;
    public ImpactEffect[] effects = [];
    private Dictionary<string, GameEffect>? cacheEffects;

    public Dictionary<string, GameEffect> Effects
    {
        get
        {
            if (cacheEffects is null)
            {
                cacheEffects = [];
                foreach (var entry in effects)
                {
                    // A row without an effect is left out, so its tag gets the default. Of two
                    // rows with one tag the later wins.
                    if (entry.effect.Exists())
                        cacheEffects[entry.tag ?? ""] = entry.effect;
                }
            }
            return cacheEffects;
        }
    }

    public bool TryGetEffect(string tag, [NotNullWhen(true)] out GameEffect? effect)
    {
        if (!Effects.TryGetValue(tag, out effect))
            effect = defaultEffect;
        // False when neither the tag nor the default has an effect.
        return effect.Exists();
    }

    public void PrepareRelatesData() => GameInstance.AddPoolingObjects([.. Effects.Values, defaultEffect]);
}
