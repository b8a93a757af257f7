Pod::Spec.new do |s|
  s.name = 'PhonePlugins'
  s.version = '1.0.0'
  s.summary = 'Functions of the phone that the app needs and the official plug-ins lack'
  s.license = 'UNLICENSED'
  s.homepage = 'https://capacitorjs.com'
  s.author = 'Qelvano'
  s.source = { :path => '.' }
  s.source_files = 'ios/Sources/**/*.swift'
  s.ios.deployment_target = '14.0'
  s.dependency 'Capacitor'
  s.swift_version = '5.1'
end
