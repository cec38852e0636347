/*
 * Check gathers the buffs of game data and the UIBuff views of templates, one asset at a time.
 * CheckAll then pairs fields by name, such as increaseArmors with uiBuffArmors, and complains
 * where some view lacks the field while a buff has something to show in it. It has to run after
 * the assets have gone through Check.
 */
using System.Collections;

namespace Torvane;

/// <summary>Refuses tips that keep quiet about what a skill, a potion or a wound does.</summary>
internal sealed class BuffLineCheck : IContentCheck
{
    private readonly List<(string Id, Buff Buff)> buffs = [];
    private readonly List<UIBuff> views = [];

    public IEnumerable<string> Check(EngineObject asset)
    {
        if (asset is BaseGameData data)
            buffs.AddRange(ContentCheck.FieldsOf(data.GetType()).Where(field => field.FieldType == typeof(Buff))
                .Select(field => (data.Id, (Buff)field.GetValue(data)!)));
        else if (asset is GameObject template)
            views.AddRange(template.GetAllInChildren<UIBuff>(true));
        // One asset alone proves nothing, as its counterpart may come later.
        return [];
    }

    public IEnumerable<string> CheckAll() =>
        from field in typeof(Buff).GetFields()
        where field.Name.StartsWith("increase", StringComparison.Ordinal)
        let line = typeof(UIBuff).GetField("uiBuff" + field.Name["increase".Length..])
        where line is not null && views.Exists(view => line.GetValue(view) is null)
        from owner in buffs
        where IsSomething(field.GetValue(owner.Buff))
        select $"tips don't show '{field.Name}' of '{owner.Id}': their UIBuff lacks '{line.Name}'";

    /// <summary>
    /// Null, an empty list and a value equal to its type's default, such as 0, count as nothing.
    /// </summary>
    private static bool IsSomething(object? value) =>
        value is IList list ? list.Count > 0 : value is ValueType && !value.Equals(Activator.CreateInstance(value.GetType()));
}
