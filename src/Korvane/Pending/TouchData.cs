/*
 * Value type with no fields, copied on assignment and never null.
 */
namespace Korvane.Services;

public struct TouchData;
