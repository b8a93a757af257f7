// Identity and qualifications: identity card, portrait, licences and certificates.
import * as catalogue from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import * as identity from "../world/identity";

const WAIT = "提交成功，工作人员将在1个工作日内审核";

/**
 * Business, vehicle and installer checks all go through submitCheck, told apart by their kind. In
 * the overall state, a missing idAuth or aicAuth is sent as "0", and the fields of installerState
 * follow, so they would replace any of the same name.
 */
export default [
  answer(catalogue.getIdCardInfo, ({ world, engineer, body }) =>
    identity.readIdCard(world, engineer, body.imgUrl),
  ),
  answer(catalogue.idAuth, ({ world, engineer, body }) => identity.proveIdentity(world, engineer, body)),
  answer(catalogue.engineerAuthInfoApi, ({ engineer }) => ({
    idAuth: engineer.info.idAuth ?? "0",
    aicAuth: engineer.info.aicAuth ?? "0",
    ...identity.installerState(engineer),
    authStatusConfig: identity.AUTH_STATES,
  })),

  answer(catalogue.getHalfLengthPortraitApi, ({ engineer, fileAddress }) =>
    identity.portraitOf(engineer, fileAddress),
  ),
  answer(catalogue.uploadHalfLengthPortraitApi, ({ world, engineer, body }) =>
    identity.takePortrait(world, engineer, body.halfLengthPortrait),
  ),

  answer(catalogue.aicAuth, ({ world, engineer, body }) => {
    const { aicPics, companyName, licenseCode, companyAddress } = body;
    // The texts are passed without labels, so their order is the only thing that tells them apart.
    const texts = [companyName, licenseCode, companyAddress];
    identity.submitCheck(world, engineer, "business", { pictures: [aicPics], texts });
    return new WithMessage(WAIT, {});
  }),

  answer(catalogue.getCarVerifyConfigApi, () => ({ carTypeConfig: identity.CAR_TYPES })),
  answer(catalogue.getCarVerifyResApi, ({ engineer }) => identity.vehicleOf(engineer)),
  answer(catalogue.serviceCarVerifyApi, ({ world, engineer, body }) => {
    // Both fields hold JSON text, the first an array and the second an object of which only the
    // values are kept: ["a"] and {"front":"b"} give ["a","b"]. Malformed text throws before
    // anything is submitted.
    const pictures = [...JSON.parse(body.licensePics), ...Object.values<string>(JSON.parse(body.carPics))];
    identity.submitCheck(world, engineer, "vehicle", {
      pictures,
      texts: [String(body.carType), body.carPlate],
    });
  }),

  answer(catalogue.getCategoryAuthInfoApi, ({ engineer, fileAddress }) =>
    Object.fromEntries(
      Object.entries(identity.certificatesOf(engineer)).map(([field, key]) => [
        field,
        key && fileAddress(key),
      ]),
    ),
  ),
  answer(catalogue.uploadCategoryAuthInfoApi, ({ engineer, body }) => {
    // The loop below writes into this object, so the upload lasts only if certificatesOf returns
    // the stored one.
    const known = identity.certificatesOf(engineer);
    // Walks the known fields, so extra fields in the request are ignored. A known field that the
    // request leaves out is emptied: with a and b known, sending only a clears b. Callers must
    // therefore send every certificate they want to keep.
    for (const field of Object.keys(known)) known[field] = body[field] ?? "";
    return new WithMessage("资质证书已提交", {});
  }),

  answer(catalogue.dodAuthApi, ({ world, engineer, body }) =>
    identity.submitCheck(world, engineer, "installer", { pictures: [body.pic] }),
  ),
];
