/*
 * Reports item widgets whose amount text is neither an AmountText nor a NeedText, one message for
 * each; an asset that isn't a GameObject yields nothing.
 */
using Torvane;

namespace Brevant;

/// <summary>Amounts of things look the same wherever they stand.</summary>
internal sealed class AmountCheck : IContentCheck
{
    public IEnumerable<string> Check(EngineObject asset)
    {
        foreach (var part in (asset as GameObject)?.GetAllInChildren<Component>(true) ?? [])
        {
            // Derived widgets take the arm of their base, so an ItemRequirementDataIcon is checked
            // through ItemDataIcon.amountText.
            var amount = part switch
            {
                UICharacterItem thing => thing.uiTextStack,
                UICharacterSummon servant => servant.uiTextStack,
                ItemIcon icon => icon.textAmount,
                ItemDataIcon icon => icon.amountText,
                _ => null,
            };
            if (amount is not null and not AmountText and not NeedText)
                yield return $"{part.Name}: how many there are is written by an AmountText, how many are needed by a NeedText";
        }
    }
}
