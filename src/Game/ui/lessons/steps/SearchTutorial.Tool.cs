using Brevant;

namespace Torvane;

// Nobody fells a tree with a sword, or meets a wolf with a pickaxe.
public abstract partial class SearchTutorial<TState>
{
    private const float AtWork = 5;

    private double nextGlance;
    private bool isAtWork;

    /// <summary>What the work is done with. Who has it in the bag is led to taking it in hand.</summary>
    protected virtual string? ToolId => null;

    /// <summary>Whoever had left before he could be shown his axe stands without it before his tree.</summary>
    protected override bool IsTaughtHere
    {
        get
        {
            if (Time.Now >= nextGlance)
                (nextGlance, isAtWork) = (Time.Now + BetweenLooks, IsBeforePlant());
            return isAtWork || base.IsTaughtHere;
        }
    }

    /// <summary>Whoever strikes his tree with a sword needs no long rest before he is told.</summary>
    protected override bool IsHeard =>
        isAtWork && Tool is not null && !IsToolInHand && TutorialManager.Instance.HasPlayerStopped && Unasked.MayTell || base.IsHeard;

    private Task TakeTool(Action? then)
    {
        if (Tool is { } tool && !IsToolInHand)
        {
            if (IsInBag(ToolId!))
                return PutOn(ToolId!, _ => then?.Invoke());
            if (FindAtHand(tool) is { } other)
                return TakeInHand(other, then);
        }
        then?.Invoke();
        return Task.CompletedTask;
    }

    private async Task TakeToolAtWork()
    {
        var left = UntilLeft;
        for (; Tool is not null && !IsToolInHand; await Wait.Milliseconds(TimeBetweenLooks, left))
        {
            if (IsBeforePlant())
                await TakeTool(null);
            else
                HasGoneOn = false; // whoever comes to the next one is shown there
        }
    }

    private IWeaponItem? Tool => ToolId is { } id ? GameInstance.Items.GetValueOrDefault(BaseGameData.MakeDataId(id)) as IWeaponItem : null;

    /// <summary>Against beasts any weapon will do.</summary>
    private bool IsToolInHand
    {
        get
        {
            var held = GameInstance.PlayingCharacter?.EquipWeapons.rightHand.GetWeaponItem()?.WeaponType;
            return held == Tool?.WeaponType
                || held is not null && IsEachTask(task => task.taskType == QuestTaskType.KillMonster) && !Tools.IsTool(held);
        }
    }

    private static UIWeaponSet? FindAtHand(IWeaponItem tool) =>
        Scenes.FindFirst<UIWeaponSets>() is { } sets
            ? Array.Find(sets.otherWeaponSets, set => set.EquipWeapons?.rightHand.GetWeaponItem()?.WeaponType == tool.WeaponType)
            : null;

    // Prey waits for nobody who looks into his bag.
    private bool IsBeforePlant() =>
        GameInstance.PlayingCharacterEntity is { } player
        && player.Exists()
        && Scenes.FindAll<NavigatorTracking>().Any(sign => names.Contains(sign.gameObjectName)
            && sign.GameObject.GetInParent<HarvestableEntity>() is not null
            && Vector3.Distance(sign.Transform.Position, player.EntityTransform.Position) < AtWork);

    private static bool HasOneLike(BaseItem tool) =>
        GameInstance.PlayingCharacter is { } player
        && player.NonEquipItems.Concat(player.SelectableWeaponSets.Select(set => set.rightHand))
            .Any(owned => owned.GetWeaponItem() is { } weapon && weapon.WeaponType == (tool as IWeaponItem)?.WeaponType);
}
