/*
 * Turns a workspace effect and its amount into a line of English text, or null for an undefined
 * effect.
 */
namespace Morvex.Lib;

/// <summary>Texts for tools and logs, which aren't translated.</summary>
public static class StringFormat
{
    /// <summary>
    /// The cases need the Lib prefix, because inside this class the bare name means this method.
    /// </summary>
    public static string? WorkspaceGainEffect(WorkspaceGainEffect effect, float value) =>
        effect switch
        {
            Lib.WorkspaceGainEffect.WeaponProductSpeedUp => $"Weapon Product SpeedUp + {value}",
            Lib.WorkspaceGainEffect.ArmorProductSpeedUp => $"Armor Product SpeedUp + {value}",
            Lib.WorkspaceGainEffect.ConsumablesProductSpeedUp => $"Consumable Product SpeedUp + {value}",
            _ => null,
        };
}

public enum WorkspaceGainEffect
{
    WeaponProductSpeedUp = 0,
    ArmorProductSpeedUp = 1,
    ConsumablesProductSpeedUp = 2,
}
