/*
 * Resistances as separate bits in a byte, so they can be combined: all is 2 + 4 + 8 = 14.
 */
namespace Korvane.Services.StaticData;

public enum ResistType : byte
{
    none = 0,
    kinetic = 2,
    thermal = 4,
    explosive = 8,
    all = 14,
}
