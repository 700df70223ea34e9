/*
 * Visual kinds of a product; Gift is zero, so an unset value reads as Gift.
 */
namespace Korvane.Services.StaticData;

public enum ProductVisualType
{
    Gift,
    Drop,
    Chest,
    Soft,
    Hard,
    Fuel,
    Offer,
}
