using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Engine.Storage;

/// <summary>
/// Which members of a class stand in JSON: public fields, base class first, then perhaps properties. A class without
/// fields is written by its properties in any case, else nothing would be left of it.
/// </summary>
internal sealed class JsonMembers(bool withProperties) : DefaultContractResolver
{
    protected override List<MemberInfo> GetSerializableMembers(Type type)
    {
        var members = base.GetSerializableMembers(type);
        var all = withProperties || !members.Exists(member => member is FieldInfo);
        return members
            .Where(member => all || member is FieldInfo || member.IsDefined(typeof(JsonPropertyAttribute)))
            .OrderBy(member => member is PropertyInfo)
            .ThenBy(member => Depth(member.DeclaringType))
            .ThenBy(member => member.MetadataToken) // reflection itself promises no order
            .ToList();
    }

    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization serialization)
    {
        var property = base.CreateProperty(member, serialization);
        // Else a list that the constructor filled would keep its entries and get the stored ones on top.
        if (property.Writable)
            property.ObjectCreationHandling = ObjectCreationHandling.Replace;
        return property;
    }

    private static int Depth(Type? type)
    {
        var depth = 0;
        for (; type is not null; type = type.BaseType)
            depth++;
        return depth;
    }
}
