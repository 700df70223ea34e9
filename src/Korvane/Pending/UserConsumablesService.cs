/*
 * Declares a service with no members beyond those of its generic Service base.
 */
namespace Korvane.Services.UserData;

public sealed class UserConsumablesService : Service<UserConsumablesService>;
