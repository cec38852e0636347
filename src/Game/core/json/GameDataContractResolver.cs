using System.Reflection;
using Engine.Pictures;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Torvane;

/// <summary>Game data as its properties, without what only the game can show.</summary>
public class GameDataContractResolver : DefaultContractResolver
{
    private static readonly HashSet<Type> shown =
    [
        typeof(GameObject), typeof(Sprite), typeof(Engine.Sounds.Sound), typeof(Colour), typeof(EquipmentModel),
        typeof(AudioClipWithVolumeSettings), typeof(WeaponType.PlayableCharacterModelSettingsData),
    ];

    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
    {
        var property = base.CreateProperty(member, memberSerialization);
        var isWritten = member is PropertyInfo { PropertyType: var type } && !IsShown(type);
        property.ShouldSerialize = _ => isWritten;
        return property;
    }

    private static bool IsShown(Type type)
    {
        var one = type.IsArray ? type.GetElementType()! : Nullable.GetUnderlyingType(type) ?? type;
        return shown.Contains(one) || one.IsAssignableTo(typeof(Component)) || one.IsAssignableTo(typeof(Transform));
    }
}
