using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Torvane;

/// <summary>The social settings by their properties, what they refer to as usual.</summary>
public class SocialSystemSettingContractResolver : DefaultContractResolver
{
    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
    {
        var property = base.CreateProperty(member, memberSerialization);
        if (member is FieldInfo && member.DeclaringType == typeof(SocialSystemSetting))
            property.ShouldSerialize = _ => false;
        return property;
    }
}
