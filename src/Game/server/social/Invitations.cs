namespace Torvane;

/// <summary>Who is invited where, for a while.</summary>
internal sealed class Invitations(float seconds)
{
    private readonly Dictionary<(int Group, string Character), double> _ends = [];

    public bool Has(int groupId, string characterId) => _ends.TryGetValue((groupId, characterId), out var end) && Time.Now < end;

    public void Append(int groupId, string characterId)
    {
        foreach (var (key, end) in _ends)
        {
            if (Time.Now >= end)
                _ends.Remove(key);
        }
        _ends[(groupId, characterId)] = Time.Now + seconds;
    }

    public void Remove(int groupId, string characterId) => _ends.Remove((groupId, characterId));

    public void Clear() => _ends.Clear();
}
